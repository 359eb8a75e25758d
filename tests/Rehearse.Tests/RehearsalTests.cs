/*
 * Rehearses whole scenes by command-line words and checks both the verdict that comes back and the
 * text that was written. The tests go through the private Run, which parses the words, readies the
 * stage with the registered scenes and sounds and an optional toy scene, and collects what is said
 * in a shared writer. Faulty toys have to be named in that text, while sound toys that merely look
 * suspicious have to pass. xUnit makes a new instance for each case, so folder and writer start
 * out empty, but several runs within one test add to the same text.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Bravonauts.Content;
using Gallery;
using R3;

namespace Rehearsals.Tests;

/// <summary>One after the other: the count of subscriptions is the whole process's.</summary>
public sealed class RehearsalTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("rehearsal").FullName;
    /// <summary>
    /// Serves as the failure message too, so that a run that should have passed shows what was
    /// found.
    /// </summary>
    private readonly StringWriter output = new();

    /// <summary>
    /// Each row pairs a scene with words its findings must contain. BrokenToys.Scene names the toy
    /// under test Broken whatever its type, hence that name in most findings.
    /// </summary>
    public static TheoryData<SceneDefinition, string> Faults => new()
    {
        { BrokenToys.Scene<BrokenToys.Thrower>("Thrower"), "InvalidOperationException: Ouch. in Broken" },
        { BrokenToys.Scene<BrokenToys.Sulker>("Sulker"), "Broken answered to a touch" },
        { BrokenToys.Scene<BrokenToys.Sinker>("Sinker"), "Who pats Broken leaves Broken crooked" },
        { BrokenToys.Scene<BrokenToys.Drifter>("Drifter"), "Who pats Broken leaves Broken/Lid crooked" },
        { BrokenToys.Scene<BrokenToys.Turner>("Turner"), "Broken is seen turned by 90° in one frame" },
        { BrokenToys.Scene<BrokenToys.Leaper>("Leaper"), "Broken is seen to leap in one frame" },
        { BrokenToys.Scene<BrokenToys.Quaker>("Quaker"), "The picture is thrown by" },
        { BrokenToys.Scene<BrokenToys.Litterer>("Litterer"), "'Litter'" },
        { BrokenToys.Scene<BrokenToys.Mumbler>("Mumbler"), "Nobody made these sounds: sfx_mumble" },
        { BrokenToys.Scene<BrokenToys.Eavesdropper>("Eavesdropper"), "subscriptions keep growing" },
        { BrokenToys.Scene<BrokenToys.Ghost>("Ghost"), "Broken answers where nothing of it is to be seen" },
        { BrokenToys.Scene<BrokenToys.Hummer>("Hummer"), "wheel_loop sounds twice at once" },
        { BrokenToys.Scene<BrokenToys.Exhibit>("Exhibit"), "Pane keeps touches from Broken" },

        // By its name a place of the game, where everything has to answer.
        { BrokenToys.Scene<BrokenToys.Hopper>("OnboardingVideo"), "Open sky doesn't answer a tap" },
    };

    /// <summary>
    /// A SceneDefinition carries a delegate, which can't be serialized for test discovery, so the
    /// rows are enumerated only when the tests run.
    /// </summary>
    [Theory]
    [MemberData(nameof(Faults), DisableDiscoveryEnumeration = true)]
    public void A_restless_child_finds_what_is_broken_and_says_how(SceneDefinition scene, string finding)
    {
        Assert.False(Run($"{scene.Name} --restless 1.5", scene));
        Assert.Contains(finding, output.ToString());
        Assert.Contains("What the child did last:", output.ToString());
    }

    /// <summary>
    /// Learner adds one subscription a second up to 200, and that must not pass for the endless
    /// growth of Eavesdropper, which adds five at every touch.
    /// </summary>
    [Fact]
    public void What_is_first_played_with_late_has_time_to_grow() =>
        Assert.True(Run("Learner --restless 1", BrokenToys.Scene<BrokenToys.Learner>("Learner")), output.ToString());

    /// <summary>A finger that drags is heard as a tap by whatever stays in its place.</summary>
    [Theory]
    [InlineData("Taps")]
    [InlineData("Pulls")]
    public void A_story_that_stands_still_is_named_with_its_state(string habit)
    {
        SceneDefinition scene = BrokenToys.Scene<BrokenToys.Dawdler>("Dawdler");
        Assert.True(Run($"Dawdler --restless 1 --habit {habit}", scene), output.ToString());
        // Dawdler caps its count at 2, so its progress stops changing after the second tap; only
        // the longer run takes that for a standstill.
        Assert.False(Run($"Dawdler --restless 3 --habit {habit}", scene));
        Assert.Contains("Dawdler stood still for", output.ToString());
        // The progress is a tuple, which prints as (2, of many). No seed is given in the words, so
        // 1 is the default.
        Assert.Contains($"at (2, of many).\nThat was the habit {habit}, with seed 1.", output.ToString());
    }

    [Fact]
    public void What_is_there_or_gone_at_once_is_told_and_the_play_goes_on()
    {
        // The verdict stays true: these findings are told without failing the run. The pole is
        // never switched off; its foot shrinks to 0.001, which leaves 0.002 of its height of 2,
        // and that counts as gone.
        Assert.True(Run("Popper --restless 0.1", BrokenToys.Scene<BrokenToys.Popper>("Popper")), output.ToString());
        Assert.Contains("Broken/Ball is gone from one frame to the next", output.ToString());
        Assert.Contains("Broken/Ball is there from one frame to the next", output.ToString());
        Assert.Contains("Broken/Foot/Pole is gone from one frame to the next", output.ToString());
    }

    [Fact]
    public void Hands_that_bang_on_the_keyboard_find_the_way_out()
    {
        Assert.False(Run("Quitter --banging 1", BrokenToys.Scene<BrokenToys.Quitter>("Quitter")));
        Assert.Contains("keys the game is over.", output.ToString());
    }

    [Fact]
    public void A_toy_is_not_blamed_for_who_fidgets_on_it()
    {
        // The rider is a child of Broken and sways, turns and grows in every frame, touched or
        // not, so its motion must not be put down to Broken.
        Assert.True(Run("Carrier --restless 0.1", BrokenToys.Scene<BrokenToys.Carrier>("Carrier")), output.ToString());
        Assert.Contains(" things answer to a touch.", output.ToString());
    }

    /// <summary>
    /// The counterpart is Quaker among the faults, where a moving camera has to be reported.
    /// </summary>
    [Fact]
    public void A_window_that_changes_its_shape_is_no_jump_of_the_picture() =>
        Assert.True(Run("Framed --restless 1 --size 960x720", BrokenToys.Scene<BrokenToys.Framed>("Framed")), output.ToString());

    [Fact]
    public void A_sound_scene_stands_a_restless_child_and_plays_alike_with_the_same_seed()
    {
        string[][] runs = [Play("a"), Play("b")];
        Assert.Equal(runs[0], runs[1]);

        string[] Play(string name)
        {
            Assert.True(Run($"Gallery --restless 0.5 --seed 3 --report {folder}/{name}"), output.ToString());
            return [.. ReadReport(name).Select(line =>
            {
                // These two depend on the process and not on the seed, so they would differ
                // between equal runs; all other values must match line by line.
                line.Remove("memoryMb");
                line.Remove("subscriptions");
                return line.ToJsonString();
            })];
        }
    }

    [Theory]
    [InlineData("TouchRoom")]
    [InlineData("SnowPicnic")]
    public void A_restless_child_leaves_nobody_stuck(string scene) =>
        Assert.True(Run($"{scene} --restless 1 --seed 5"), output.ToString());

    [Theory]
    [InlineData("Kippo_Character stands in the air", 0, 2, 1, 0)]
    [InlineData("Kippo_Character stays in Wall", 4.8f, 0, 1, 0)]
    [InlineData("Kippo_Character stays 0.80 times as large as he was", 0, 0, 0.8f, 0)]
    [InlineData("Kippo_Character stays askew by 20°", 0, 0, 1, 20)]
    public void Who_is_not_where_or_as_he_should_be_is_named(string finding, float x, float y, float size, float tilt)
    {
        // Hold takes over only once the time is past 2, so Kippo is first seen as he should be and
        // then held wrongly for about ten of the twelve seconds.
        Assert.False(Run("TouchRoom --seconds 12", onOpen: room =>
        {
            // Stands there in every row, but only the second one, with x at 4.8, puts Kippo into
            // it; the others keep him at x 0.
            room.Create("Wall", new Vector3(4.8f, 1.4f, -1.2f)).Add<MeshRenderer>(it =>
                (it.mesh, it.SharedMaterial) = (Shapes.Box(new Vector3(1.4f, 1.6f, 1)), new Material("Red", Shaders.Plastic)));
            room.Create("Hold").Add<BrokenToys.Hold>(it => (it.place, it.size, it.tilt) = (new Vector3(x, y, -1.2f), size, tilt));
        }));
        Assert.Contains(finding, output.ToString());
    }

    [Fact]
    public void A_scripted_finger_taps_drags_and_holds_what_it_is_told_to()
    {
        // The drag runs from 1.0 to 1.5, while the hold would last until 1.8 and is cut short by
        // the end at 1.6. Nobody is there to be missed.
        File.WriteAllText($"{folder}/finger", """
            0.5 tap Button
            # Both at once:
            1.0 drag Ball0 to 0.5 0.9 in 0.5
            1.0 hold Ball2 for 0.8
            1.2 tap Nobody
            """);

        Assert.False(Run($"Gallery --seconds 1.6 --finger {folder}/finger --report {folder}/report"));
        Assert.Contains("The finger finds no 'Nobody'.", output.ToString());
        JsonObject[] report = ReadReport("report");
        // One line for the first frame, a sixtieth of a second rounded to 0.017, then one each
        // half second and one at the end.
        Assert.Equal([0.017, 0.5, 1, 1.5, 1.6], report.Select(line => Math.Round((double)line["t"]!, 3)));
        JsonNode ball = report[3]["actors"]!.AsArray().Single(toy => (string)toy!["name"]! == "Ball0")!;
        Assert.InRange((double)ball["view"]![0]!, 0.45, 0.55);
        Assert.InRange((double)ball["view"]![1]!, 0.8, 1);
    }

    [Fact]
    public void Pictures_come_one_by_one_or_in_a_strip()
    {
        Assert.True(Run($"Gallery --size 160x90 --pictures 0.1,0.2 --out {folder}"));
        Assert.True(Run($"Gallery --size 160x90 --pictures 0.1,0.2 --strip --out {folder}"));

        // Single pictures are named by their time; the strip puts both side by side, hence 2 × 160
        // = 320.
        int[] widths = [.. new[] { "0.1", "0.2", "strip" }.Select(name => WidthOf($"{folder}/Gallery-{name}.png"))];
        Assert.Equal([160, 160, 320], widths);
    }

    /// <summary>
    /// An option's missing value is noticed before its unknown name, as the two rows with --loud
    /// show. Only the start is compared, since the last message goes on with the list of scenes.
    /// </summary>
    [Theory]
    [InlineData("", "Which scene?")]
    [InlineData("Gallery --seconds soon", "--seconds takes a number, not 'soon'.")]
    [InlineData("Gallery --loud", "--loud needs a value.")]
    [InlineData("Gallery --loud 3", "There is no option --loud.")]
    [InlineData("Gallery --size 3", "--size takes a size such as 1280x720, not '3'.")]
    [InlineData("Nowhere", "There is no scene 'Nowhere'. There are: ")]
    public void What_cannot_be_understood_is_named(string words, string answer) =>
        Assert.StartsWith(answer, Assert.Throws<FormatException>(() => Run(words)).Message);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static int WidthOf(string picture)
    {
        // A PNG keeps its width big-endian in bytes 16 to 19. The lower two suffice below 65536:
        // 320 is 1 and 64, so 1 << 8 | 64.
        byte[] header = File.ReadAllBytes(picture);
        return header[18] << 8 | header[19];
    }

    /// <summary>
    /// Gives back the verdict of the rehearsal. Empty words are dropped, so "" becomes no words at
    /// all, and a scene passed in is found only if the first word is its name.
    /// </summary>
    private bool Run(string words, SceneDefinition? scene = null, Action<Scene>? onOpen = null) =>
        Rehearsal.Run(Options.Parse(words.Split(' ', StringSplitOptions.RemoveEmptyEntries)), stage =>
        {
            GalleryScenes.Register(stage);
            GameSounds.Register(stage);
            if (scene != null)
            {
                stage.Scenes.Define(scene);
            }

            if (onOpen != null)
            {
                stage.Scenes.Loaded.Subscribe(onOpen);
            }
        }, output);

    /// <summary>
    /// A report holds one JSON object on each line.
    /// </summary>
    private JsonObject[] ReadReport(string name) => [.. File.ReadLines($"{folder}/{name}").Select(line => JsonNode.Parse(line)!.AsObject())];
}
