/*
 * Exercises LocalisationService against XML tables placed in the shipped data folder. The files
 * are in place before a test first touches LocalisationService.Instance. One test goes from a
 * well-formed table through lookups in two languages, the other feeds unusable language lists and
 * expects English alone.
 */
using Bravonauts.Library;
using Bravonauts.Tests.App;

namespace Bravonauts.Tests.Library;

public sealed class LocalisationTests : AppTest
{
    private const string Locales = "Data/Localisation/Locales.xml";
    private const string Strings = "Data/Localisation/Strings.xml";

    [Fact]
    public void A_text_is_found_in_the_current_language_then_in_the_first()
    {
        Ship(Locales, "");
        Ship(Strings, "");
        string shipped = Stage.Get<Folders>().Shipped;
        LocaleDefinition french = new("FR", "French", "Français", ["fr-FR", "fr-BE"]);
        LocaleSerializer.Serialize([LocaleDefinition.Default, french], Path.Combine(shipped, Locales));
        StringItemSerializer.Serialize([Item("yes", ("EN", "<Yes>"), ("FR", "Oui")), Item("no", ("EN", "No"), ("FR", "")), Item("none")],
            Path.Combine(shipped, Strings));

        LocalisationService service = LocalisationService.Instance;
        Assert.Equal(["en-US,en-GB,en-IE", "fr-FR,fr-BE"], service.SupportedLocales.Select(locale => string.Join(',', locale.Locales)));
        Assert.Equal("<Yes>", service.GetText("yes"));
        service.CurrentLocale = service.SupportedLocales.Last();
        // "yes" has French text. "no" has an empty French text, so the first language supplies
        // "No". "none" has no translations and "lost" has no entry, so both come back as their own
        // key. The three warnings counted below match these three misses.
        Assert.Equal(["Oui", "No", "none", "lost"], new[] { "yes", "no", "none", "lost" }.Select(service.GetText));
        Assert.Equal(3, Messages.Count(message => message.Level == LogLevel.Warning));
    }

    [Theory]
    [InlineData("<Items />", 0)]
    [InlineData("<Items><Item><Name>x</Name></Item></Items>", 2)]
    [InlineData("<Items><Item", 2)]
    public void Without_readable_languages_there_is_English(string locales, int errors)
    {
        Ship(Locales, locales);
        Assert.Equal("English", Assert.Single(LocalisationService.Instance.SupportedLocales).LanguageString);
        // An empty but well-formed list falls back to English without complaint, while an
        // incomplete item and a broken document each leave two errors.
        Assert.Equal(errors, TakeErrors().Length);
    }

    private static StringItemDefinition Item(string key, params (string Locale, string Text)[] texts)
    {
        var item = new StringItemDefinition(key);
        Array.ForEach(texts, text => item.Translations.Add(text.Locale, text.Text));
        return item;
    }
}
