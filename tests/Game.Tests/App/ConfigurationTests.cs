/*
 * Checks how the app's settings are read from an XML file, reported in the log and written back.
 * The first two tests ship text as Data/Config/AppConfig.xml and then touch
 * ConfigurationService.Instance, so the file must be in place before that first access. The other
 * two skip the service: one sends a DataStore through ConfigurationSerializer and back, the other
 * drives the ReadElement helper directly on an XmlReader.
 */
using System.Text;
using System.Xml;
using Bravonauts.App;
using Quillory.Collections;

namespace Bravonauts.Tests.App;

public sealed class ConfigurationTests : AppTest
{
    [Fact]
    public void Good_settings_hold_whatever_stands_beside_them()
    {
        // App.Version stands here twice: the later value 2 wins but the key keeps its first place.
        // The Meta without a Key and the one nested in Surprise add no item, while App.AppStore
        // stays as a key although it has no Value.
        Ship("Data/Config/AppConfig.xml", """
            <Configuration>
              <Meta Key="App.Version" Value="1" />
              <Meta Value="nobody's" />
              <Meta Key="App.Version" Value="2">more</Meta>
              <Surprise><Meta Key="hidden" Value="1" /></Surprise>
              <Meta Key="app.deployment" Value="production" />
              <Meta Key="App.AppStore" />
            </Configuration>
            """);
        ConfigurationService configuration = ConfigurationService.Instance;
        // The lower-case app.deployment is kept as an item, yet DeploymentTarget still says
        // staging.
        Assert.Equal(("2", "", "staging"), (configuration.Version, configuration.BundleId, configuration.DeploymentTarget));
        Assert.Equal(["App.Version", "app.deployment", "App.AppStore"], configuration.Items.Select(item => item.Key));
        Assert.Single(Messages, message => message.Level == LogLevel.Warning);
        Assert.Contains(Messages, message => message.Text.Contains("App.Version: 2\napp.deployment: production"));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("<Configuration><Meta Key='App.Version' Value='1'")]
    [InlineData("<Settings><Meta Key='App.Version' Value='1' /></Settings>")]
    public void Without_a_readable_file_there_are_no_settings(string? text)
    {
        // Null stands for a missing file, which is a different case from an empty one.
        if (text != null)
        {
            Ship("Data/Config/AppConfig.xml", text);
        }

        Assert.Empty(ConfigurationService.Instance.Items);
        Assert.True(Messages.Count(message => message.Level == LogLevel.Warning) <= 1);
    }

    [Fact]
    public void Settings_are_written_as_they_are_read()
    {
        var settings = new DataStore { ["b"] = "<1>", ["a"] = "" };
        var written = new StringBuilder();
        // The writer has to be disposed before the text is used, because XmlWriter may hold output
        // back until then.
        using (var writer = XmlWriter.Create(written, XmlExtensions.WriterSettings))
        {
            ConfigurationSerializer.Serialize(settings, writer);
        }

        Assert.Contains("""<Meta Key="b" Value="&lt;1&gt;" />""", written.ToString());
        using var reader = XmlReader.Create(new StringReader(written.ToString()), XmlExtensions.ReaderSettings);
        Assert.Equal(settings.Items, ConfigurationSerializer.Deserialize(reader).Items);
    }

    [Fact]
    public void Elements_with_and_without_text_are_passed()
    {
        using var reader = XmlReader.Create(new StringReader("<Item><Name /><Code>en</Code><Rest /></Item>"), XmlExtensions.ReaderSettings);
        reader.ReadStartElement("Item");
        Assert.Equal(("", "en"), (reader.ReadElement("Name"), reader.ReadElement("Code")));
        Assert.Equal("Rest", reader.Name);
        // The reader still stands on Rest, so the first ReadElement already throws; a wrong name
        // is not skipped over.
        Assert.Throws<XmlException>(() => reader.ReadElement("Code") + reader.ReadElement("Code"));
    }
}
