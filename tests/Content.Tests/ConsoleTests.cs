/*
 * Types into the developer console through a simulated finger and keyboard and reads back the text
 * it shows. The constructor spawns the console, registers one extra command and taps first the
 * show button and then the input field, so that each test can begin typing at once. The output is
 * a single text, split into lines for the checks, markup included.
 */
namespace Bravonauts.Content.Tests;

public sealed class ConsoleTests : StageTest
{
    private readonly ConsoleView console;

    public ConsoleTests()
    {
        console = ConsoleTemplate.Make().Spawn().Get<ConsoleView>()!;
        // Shares its first three letters with "help", which gives completion two candidates.
        ConsoleView.RegisterCommand("helium", args => ConsoleView.Echo($"up {args.Length}"));
        Stage.Step();
        var finger = new Finger(Stage);
        finger.Tap(console.showButton);
        finger.Tap(console.input.SceneObject);
    }

    private string[] Lines => console.output.text.Split('\n');

    [Fact]
    public void It_shows_the_last_forty_lines()
    {
        for (int i = 1; i <= 45; i++)
        {
            Log.Info($"line {i}");
        }

        Log.Warning("careful");
        Stage.Step();
        Assert.Equal((40, "line 7", "<color=#FFC>careful</color>"), (Lines.Length, Lines[0], Lines[^1]));
    }

    [Fact]
    public void Commands_are_completed_as_far_as_they_are_clear()
    {
        Type("H");
        // The typed letter is repeated in a fully transparent colour, so that the rest, up to the
        // common "hel", appears right behind it.
        Assert.Equal("<color=#0000>H</color>el", console.autofillPreview.text);
        Press(Key.Tab);
        Assert.Equal("hel", console.input.Text);
        // Nothing more can be completed without a choice, so this second Tab lists the candidates.
        Press(Key.Tab);
        Assert.Equal(["<b>help</b>", "<b>helium</b>"], Lines[^2..]);

        Type("i");
        Press(Key.Tab);
        Type(" a b ");
        Press(Key.Return);
        // The spaces around "a b" produce no empty arguments, hence "up 2".
        Assert.Equal(["<color=#BBB>> helium a b </color>", "<b>up 2</b>"], Lines[^2..]);
        Assert.Equal("", console.input.Text);
    }

    [Fact]
    public void A_scene_can_lift_it_over_its_own_canvases()
    {
        Canvas canvas = console.Get<Canvas>()!;
        canvas.sortingOrder = 3;
        Scene.Create("Lifter").Add<ForceConsoleToFront>();
        Stage.Run(9.9f);
        Assert.Equal(3, canvas.sortingOrder);
        Stage.Run(0.2f);
        // The order changes between 9.9 and 10.1 seconds after the lifter is created.
        Assert.Equal(200, canvas.sortingOrder);
    }

    [Fact]
    public void A_tag_that_is_left_open_changes_its_own_line_only()
    {
        Type("echo <b> </i>");
        Press(Key.Return);
        // Echo wraps the text in bold. The stray closing i gets an opening one in front, and the
        // open b a closing one at the end.
        Assert.Equal("<i><b><b> </i></b></b>", Lines[^1]);
    }

    /// <summary>
    /// Commands are matched by case, but the hint is not: HELP fails and is still led to help.
    /// </summary>
    [Theory]
    [InlineData("HELP", "<color=#FBB><b>'HELP' is not a recognised command, did you mean help.</b></color>")]
    [InlineData("dance", "<color=#FBB><b>'dance' is not a recognised command.</b></color>")]
    public void Other_words_are_answered(string typed, string answer)
    {
        Type(typed);
        Press(Key.Return);
        Assert.Equal(answer, Lines[^1]);
        TakeErrors();
    }

    [Fact]
    public void Without_words_there_is_no_echo()
    {
        Type("echo");
        Press(Key.Return);
        // The last line is the typed command itself, so echo has added nothing.
        Assert.Equal("<color=#BBB>> echo</color>", Lines[^1]);
        Type("echo a  b");
        Press(Key.Return);
        // Both spaces survive, so echo gives back the text as typed and not its separate arguments
        // joined again.
        Assert.Equal("<b>a  b</b>", Lines[^1]);
    }

    private void Type(string text)
    {
        Stage.Get<Keyboard>().Report(text);
        Stage.Run(0.05f);
    }

    /// <summary>
    /// Down and up are both reported before the stage runs, so the console has to notice a press
    /// that is already over.
    /// </summary>
    private void Press(Key key)
    {
        Stage.Get<Keyboard>().Report(key, isDown: true);
        Stage.Get<Keyboard>().Report(key, isDown: false);
        Stage.Run(0.05f);
    }
}
