/*
 * Compares the word files of all enabled languages with the English one, then translates each
 * English term in each language and checks that the fonts can draw the result. Terms are read
 * straight from the JSON files, not through Languages.
 */
using System.Text.Json;

namespace Bravonauts.Content.Tests;

public sealed class WordsTests : StageTest
{
    /// <summary>Names and addresses that nobody translates.</summary>
    private static readonly string[] SameEverywhere =
        ["CrossPromo/tidepool_title", "CrossPromo/moonbeam_title", "CrossPromo/drummer_title", "Messages/ms_support_email_address"];

    [Fact]
    public void Every_language_has_all_words_and_all_letters()
    {
        string[] terms = TermsOf("English");
        Languages languages = Stage.Get<Languages>();
        foreach (string language in languages.Enabled)
        {
            // English words would stand in for those that a language lacks.
            string[] known = TermsOf(language);
            // The difference is taken both ways: first terms that the language lacks, then terms
            // that English does not have.
            Assert.Empty(terms.Except(known).Except(SameEverywhere).Select(term => $"{language} lacks {term}"));
            Assert.Empty(known.Except(terms).Except(SameEverywhere).Select(term => $"only {language} has {term}"));
            languages.Choose(language);
            foreach (string term in terms)
            {
                string words = languages.Translate(term);
                // Getting the term itself back counts as having no translation.
                Assert.NotEqual(term, words);
                // One font out of the two is enough for a letter.
                Assert.All(words, letter =>
                    Assert.True(Font.Rounded.Has(letter) || Font.Arabic.Has(letter),
                        $"{language} {term}: no letter {letter} ({(int)letter:X4})"));
            }
        }
    }

    private string[] TermsOf(string language)
    {
        using JsonDocument file = JsonDocument.Parse(File.ReadAllText(Path.Combine(Stage.Get<Folders>().Shipped, "Words", $"{language}.json")));
        // The names are copied into an array before the document is disposed at the end of the
        // method.
        return [.. file.RootElement.GetProperty("words").EnumerateObject().Select(static word => word.Name)];
    }
}
