using Quillory.Collections;

namespace System.Xml;

/// <summary>Reads and writes small XML files step by step. A <see cref="DataStore"/> is a row of <c>&lt;Meta Key="…" Value="…" /&gt;</c>.</summary>
public static class XmlExtensions
{
    public static readonly XmlWriterSettings WriterSettings = new() { Indent = true, NewLineChars = "\n" };
    public static readonly XmlReaderSettings ReaderSettings = new() { IgnoreComments = true, IgnoreWhitespace = true };

    public static void WriteElement(this XmlWriter writer, string name, Action? callback, params ReadOnlySpan<Attribute> attributes)
    {
        writer.WriteStartElement(name);
        foreach (Attribute attribute in attributes)
        {
            writer.WriteAttributeString(attribute.Key, attribute.Value);
        }

        callback?.Invoke();
        writer.WriteEndElement();
    }

    public static void WriteElement(this XmlWriter writer, string name, string value) => writer.WriteElement(name, () => writer.WriteString(value));

    public static IReadOnlyDataStore WriteMeta(this XmlWriter writer, IReadOnlyDataStore store)
    {
        foreach ((string key, string value) in store.Items)
        {
            writer.WriteElement("Meta", null, new Attribute("Key", key), new Attribute("Value", value));
        }

        return store;
    }

    /// <summary>Reads up to the first element that is no setting. One without a key is left out; the others still count.</summary>
    public static IDataStore ReadMeta(this XmlReader reader, IDataStore store)
    {
        while (reader.IsStartElement("Meta"))
        {
            if (reader.GetAttribute("Key") is { } key)
            {
                store[key] = reader.GetAttribute("Value") ?? "";
            }
            else
            {
                Log.Warning("A setting without a key was left out.");
            }

            reader.Skip();
        }

        return store;
    }

    /// <summary>The text of an element of this name, which may be empty.</summary>
    public static string ReadElement(this XmlReader reader, string name)
    {
        if (reader.IsEmptyElement)
        {
            reader.Skip();
            return "";
        }

        reader.ReadStartElement(name);
        string value = reader.ReadContentAsString();
        reader.ReadEndElement();
        return value;
    }

    public readonly record struct Attribute(string Key, string Value);
}
