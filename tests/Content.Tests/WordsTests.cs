using System.Text.Json;

namespace Bravonauts.Content.Tests;

public sealed class WordsTests : StageTest
{
    [Fact]
    public void Every_language_has_all_words_and_all_letters()
    {
        string folder = Path.Combine(Stage.Get<Folders>().Shipped, "Words");
        using JsonDocument english = JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "English.json")));
        string[] terms = english.RootElement.GetProperty("words").EnumerateObject().Select(word => word.Name).ToArray();
        Languages languages = Stage.Get<Languages>();
        foreach (string language in languages.Enabled)
        {
            languages.Choose(language);
            foreach (string term in terms)
            {
                string words = languages.Translate(term);
                Assert.NotEqual(term, words);
                Assert.All(words, letter => Assert.True(Font.Rounded.Has(letter) || Font.Arabic.Has(letter), $"{language} {term}: no letter {letter} ({(int)letter:X4})"));
            }
        }
    }
}
