/*
 * Checks translation and the display of Arabic. Word files shipped under Words are read when
 * Languages is first used, so files and device language must be set before that. RightToLeft joins
 * the letters and turns a line into display order; the label components do this after the text has
 * been wrapped, since turning first would put the last words on the top line. MakeLabel gives them
 * a box so narrow that each word needs its own line.
 */
using Bravonauts.App;

namespace Bravonauts.Tests.App;

public sealed class LanguagesTests : AppTest
{
    public LanguagesTests()
    {
        Ship("Words/English.json", """{"code":"en","words":{"Yes":"Yes","No":"No"}}""");
        // Arabic lacks "No" on purpose, so that the fallback on English can be seen.
        Ship("Words/Arabic.json", """{"code":"ar","words":{"Yes":"نعم"}}""");
    }

    [Fact]
    public void Words_follow_the_chosen_language_and_fall_back_on_English()
    {
        // A file that can't be parsed costs one error and its own language, but not the others.
        Ship("Words/Klingon.json", "{ half a fi");
        Stage.Get<Device>().Language = "Arabic";
        Languages languages = Stage.Get<Languages>();
        Assert.Equal("JsonException", Assert.Single(TakeErrors()).Split(':')[0]);
        Assert.Equal(["Arabic", "English"], languages.Enabled);
        Assert.Equal(("Arabic", "ar"), (languages.Current.Value, languages.CurrentCode));
        // These are the joined forms of meem, ain and noon: the word is stored noon first and
        // shown from the right, so the last letter comes first.
        Assert.Equal("\uFEE2\uFECC\uFEE7", languages.Translate("Yes"));
        Assert.Equal("No", languages.Translate("No"));
        // A term that no file knows is returned as it stands.
        Assert.Equal("Maybe", languages.Translate("Maybe"));

        languages.Choose("English");
        Assert.Equal("Yes", languages.Translate("Yes"));
        Assert.Equal("English", Stage.Get<Preferences>().GetText("Language"));
    }

    [Fact]
    public void A_new_language_needs_only_a_file_that_says_what_it_is_called()
    {
        Ship("Words/Italian.json", """{"code":"it","name":"Italiano","words":{}}""");
        Languages languages = Stage.Get<Languages>();
        Assert.Contains("Italian", languages.Enabled);
        // The file's name entry becomes the word for "Languages/" plus the file name.
        Assert.Equal("Italiano", languages.Translate("Languages/Italian"));
    }

    /// <summary>
    /// Text without Arabic stays as it is. Lam and alef merge into one sign, with another form
    /// after a joining letter. In the last row the order turns around, but "12.5 Go" still reads
    /// from left to right, and the brackets are mirrored so that they still enclose the alef.
    /// </summary>
    [Theory]
    [InlineData("Hello (1)", "Hello (1)")]
    [InlineData("لا", "\uFEFB")]
    [InlineData("بلا", "\uFEFC\uFE91")]
    [InlineData("اب 12.5 Go (ا)", "(\uFE8D) 12.5 Go \uFE8F\uFE8D")]
    public void Arabic_is_shaped_and_turned_around(string written, string shown) => Assert.Equal(shown, RightToLeft.Arrange(written));

    [Fact]
    public void Wrapped_Arabic_has_its_first_line_on_top()
    {
        Label label = MakeLabel();
        ArabicTextFixer.FixArabicText(label);
        // While the language is English the fixer leaves the text alone.
        Assert.Equal("three two one", label.text);

        Stage.Get<Languages>().Choose("Arabic");
        label.SceneObject.Add<ArabicTextFixer>();
        Stage.Run(0.1f);
        // The text is taken as already turned, so its last word is read first and goes on top.
        // "two" and "three" keep the space that followed them; "one" ended the text and has none.
        Assert.Equal("one\ntwo \nthree ", label.text);
        Assert.Equal(3, label.Layout.LineCount);
    }

    [Fact]
    public void Each_time_it_is_shown_the_lines_stand_in_order()
    {
        Stage.Get<Languages>().Choose("Arabic");
        Label label = MakeLabel();
        label.SceneObject.Add<Bulka.MultiLineArabicFixer>();
        // Hiding and showing again must not turn lines that are already in order.
        for (int i = 0; i < 3; i++)
        {
            Stage.Run(0.1f);
            Assert.Equal("one\ntwo \nthree ", label.text);
            label.SceneObject.SetActive(false);
            label.SceneObject.SetActive(true);
        }

        label.text = "six five\nfour";
        Stage.Run(0.1f);
        Assert.Equal("four\nfive\nsix ", label.text);
    }

    [Fact]
    public void A_label_follows_the_language()
    {
        // These replace the constructor's files, which works because Languages has not been used
        // yet.
        Ship("Words/English.json", """{"code":"en","words":{"Count":"one"}}""");
        Ship("Words/Arabic.json", """{"code":"ar","words":{"Count":"ا 11 2222 ب 33"}}""");
        Label label = MakeLabel();
        label.SceneObject.Add<TranslatedLabel>(translated => (translated.term, translated.fitsHeight) = ("Count", true));
        Assert.Equal("one", label.text);
        float line = label.Box.Size.Y;
        Stage.Get<Languages>().Choose("Arabic");
        Stage.Step();
        // The words are wrapped in reading order and then each line is turned: alef and 11, then
        // 2222, then beh and 33.
        Assert.Equal("11 \uFE8D\n2222\n33 \uFE8F", label.text);
        // With fitsHeight the box grows with its lines, here from one to three.
        Assert.InRange(label.Box.Size.Y / line, 2.5f, 3.5f);

        // A wider box makes the label wrap its words anew instead of keeping the old breaks.
        label.Box.Size = new System.Numerics.Vector2(900, 1);
        Stage.Step();
        Assert.Equal(1, label.Layout.LineCount);
    }

    private Label MakeLabel() => Scene.Create("Text").Add<Label>(text =>
    {
        text.text = "three two one";
        text.style.fontSize = 40;
        text.Box.Size = new System.Numerics.Vector2(110, 400);
    });
}
