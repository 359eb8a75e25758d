/*
 * Turns the configuration's XML into a data store and back. Reading a shipped file opens a stream,
 * wraps it in a reader and walks the root element; the overloads each do one of these steps and
 * pass the rest on. Only LoadFromResources turns failures into an empty store, while the others
 * let exceptions through.
 */
using System.Xml;
using Quillory.Collections;

namespace Bravonauts.App;

/// <summary>Reads and writes the app's configuration: a root element "Configuration" with one "Meta" for each setting.</summary>
public static class ConfigurationSerializer
{
    private const string Root = "Configuration";

    /// <summary>The settings in a shipped file, named without its ending. A missing or broken file has none.</summary>
    public static IDataStore LoadFromResources(string path)
    {
        try
        {
            using FileStream stream = File.OpenRead(Path.Combine(Stage.Current.Get<Folders>().Shipped, path + ".xml"));
            return Deserialize(stream);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or XmlException)
        {
            Log.Warning($"The configuration {path} can't be read, so the defaults hold: {exception.Message}");
            return new DataStore();
        }
    }

    public static IDataStore Deserialize(Stream stream)
    {
        using var reader = XmlReader.Create(stream, XmlExtensions.ReaderSettings);
        return Deserialize(reader);
    }

    public static IDataStore Deserialize(XmlReader reader)
    {
        var store = new DataStore();
        // Another root or an empty one yields an empty store, not an error.
        if (reader.IsStartElement(Root) && !reader.IsEmptyElement)
        {
            reader.ReadStartElement();
            reader.ReadMeta(store);
            while (reader.IsStartElement())
            {
                // Whatever ReadMeta stops at is skipped with all its content, and reading goes on
                // behind it. So an unknown element between two settings doesn't cost the later
                // ones.
                reader.Skip();
                reader.ReadMeta(store);
            }
        }

        return store;
    }

    public static void Serialize(IReadOnlyDataStore data, string path)
    {
        using var writer = XmlWriter.Create(path, XmlExtensions.WriterSettings);
        Serialize(data, writer);
    }

    public static void Serialize(IReadOnlyDataStore data, XmlWriter writer) => writer.WriteElement(Root, () => writer.WriteMeta(data));
}
