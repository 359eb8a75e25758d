/*
 * Writes the languages and the texts to XML files and reads them back. Both formats share the
 * outer frame of "Items" and "Item", so both deserializers go through LocaleFiles.ReadItems and
 * supply only the step that reads one item. That step has to leave the reader just behind its
 * item, or the loop cannot find the next one. Malformed XML surfaces as an exception to the
 * caller.
 */
using System.Xml;

namespace Bravonauts.Library;

public static class LocaleSerializer
{
    public static void Serialize(IEnumerable<LocaleDefinition> locales, string path)
    {
        // An existing file at this path is overwritten. The writer is closed at the end of the
        // method, which completes the file.
        using var writer = XmlWriter.Create(path, XmlExtensions.WriterSettings);
        writer.WriteElement("Items", () =>
        {
            foreach (LocaleDefinition locale in locales)
            {
                writer.WriteElement("Item", () =>
                {
                    writer.WriteElement(nameof(locale.UniqueIdentifier), locale.UniqueIdentifier);
                    writer.WriteElement(nameof(locale.SystemLanguage), locale.SystemLanguage);
                    writer.WriteElement(nameof(locale.LanguageString), locale.LanguageString);
                    // The cultures become one text, such as "en-US,en-GB", which the deserializer
                    // splits at the commas; a culture name must not contain one.
                    writer.WriteElement(nameof(locale.Locales), string.Join(',', locale.Locales));
                });
            }
        });
    }
}

public static class LocaleDeserializer
{
    public static List<LocaleDefinition> Deserialize(Stream stream) => LocaleFiles.ReadItems(stream, static reader =>
    {
        reader.ReadStartElement();
        // Arguments are evaluated from left to right and the reader only goes forward, so the
        // elements have to stand in the order in which LocaleSerializer writes them.
        var read = new LocaleDefinition(
            reader.ReadElement(nameof(LocaleDefinition.UniqueIdentifier)),
            reader.ReadElement(nameof(LocaleDefinition.SystemLanguage)),
            reader.ReadElement(nameof(LocaleDefinition.LanguageString)),
            reader.ReadElement(nameof(LocaleDefinition.Locales)).Split(','));
        reader.ReadEndElement();
        return read;
    });
}

public static class StringItemSerializer
{
    public static void Serialize(IEnumerable<StringItemDefinition> items, string path)
    {
        using var writer = XmlWriter.Create(path, XmlExtensions.WriterSettings);
        writer.WriteElement("Items", () =>
        {
            foreach (StringItemDefinition item in items)
            {
                Serialize(writer, item);
            }
        });
    }

    /// <summary>
    /// Gives, for example, an Item with the Key "hello" that holds a Locale with the Key "EN" and
    /// the text "Hello".
    /// </summary>
    public static void Serialize(XmlWriter writer, StringItemDefinition item) => writer.WriteElement(
        "Item",
        () =>
        {
            foreach ((string locale, string text) in item.Translations)
            {
                writer.WriteElement("Locale", () => writer.WriteString(text), new XmlExtensions.Attribute("Key", locale));
            }
        },
        new XmlExtensions.Attribute("Key", item.Key));
}

public static class StringItemDeserializer
{
    /// <summary>By key. Of two with the same one the later counts.</summary>
    public static Dictionary<string, StringItemDefinition> Deserialize(Stream stream)
    {
        // Ordinal, so keys that differ only in case are two texts.
        Dictionary<string, StringItemDefinition> items = new(StringComparer.Ordinal);
        foreach (StringItemDefinition item in LocaleFiles.ReadItems(stream, ReadItem))
        {
            items[item.Key] = item;
        }

        return items;
    }

    private static StringItemDefinition ReadItem(XmlReader reader)
    {
        // The attribute has to be read while the reader still stands on the start tag.
        var item = new StringItemDefinition(reader.GetAttribute("Key") ?? throw new XmlException("A text has no key."));
        // An element such as <Item Key="a"/> has no end tag, so ReadEndElement would fail or take
        // that of the parent. Skip steps over it, and the text has no translations.
        if (reader.IsEmptyElement)
        {
            reader.Skip();
            return item;
        }

        reader.ReadStartElement();
        while (reader.IsStartElement("Locale"))
        {
            string locale = reader.GetAttribute("Key") ?? throw new XmlException($"A translation of '{item.Key}' has no language.");
            // If a language occurs twice, the later translation replaces the earlier one.
            item.Translations[locale] = reader.ReadElement("Locale");
        }

        reader.ReadEndElement();
        return item;
    }
}

internal static class LocaleFiles
{
    /// <summary>Both files are a row of elements "Item" in one called "Items".</summary>
    public static List<T> ReadItems<T>(Stream stream, Func<XmlReader, T> read)
    {
        using var reader = XmlReader.Create(stream, XmlExtensions.ReaderSettings);
        List<T> items = [];
        // Another root element, or an empty one, gives an empty list and no exception.
        if (reader.IsStartElement("Items") && !reader.IsEmptyElement)
        {
            reader.ReadStartElement();
            // Ends at the first thing that is not an Item; what follows it is not read.
            while (reader.IsStartElement("Item"))
            {
                items.Add(read(reader));
            }
        }

        return items;
    }
}
