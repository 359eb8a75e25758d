/*
 * Plays the jungle gym on a simulated stage until its cats are home, and tries what may disturb
 * that: hasty taps, full hands, a hero held while the level changes. PlayAllLevels carries the two
 * long tests and takes the way of fetching as a delegate, which it calls for the waiting cat
 * nearest to the camera until none is left. Begin has to come before play in each level, because
 * it waits until the veil is gone and Kippo stands ready. Waiting, Home and Asked are counted anew
 * from the scene at each access, so they follow the game without being updated.
 */
using Bravonauts.Places.ValorixAcademy;

namespace Bravonauts.Places.Tests;

/// <summary>The jungle gym in which cats are fetched: each level is played by a finger that only taps, and by one that only drags.</summary>
public sealed class YarnGymTests : PlaceTest
{
    private const int Levels = 3;

    /// <summary>
    /// Counts the drags of one test to vary their height; xUnit makes a new instance for each test,
    /// so it starts at 0.
    /// </summary>
    private int grabs;

    public YarnGymTests()
    {
        Stage.Scenes.Open(SceneName.ValorixAcademy_KippoWebSwing);
    }

    private Scene Gym => Here;

    private Camera Eye => Gym.FindAll<Camera>()[0];

    private CanvasGroup Veil => Gym.Find("Veil")!.Get<CanvasGroup>()!;

    private MonoActor Kippo => Gym.FindAll<MonoActor>().Single(actor => actor.Name.Contains("Kippo", StringComparison.Ordinal));

    /// <summary>Still in their bubbles, and not only floating by.</summary>
    private List<MonoActor> Waiting =>
        [.. Gym.FindAll<MonoActor>()
            .Where(actor => actor.Has(Traits.Cat) && actor.SceneObject.Find("Around a cat(Clone)") != null && BubbleOf(actor) != null)];

    /// <summary>
    /// Only a fully opaque icon counts, so a cat whose icon is still fading in isn't home yet.
    /// </summary>
    private int Home => Gym.FindAll<AnimalRescueIconSlot>().Count(slot => slot.animalIcon!.alpha == 1);

    private int Asked => Gym.FindAll<AnimalRescueIconSlot>().Count;

    [Fact]
    public void Taps_alone_bring_home_every_cat_of_every_level() => PlayAllLevels(cat =>
    {
        // The hero leads the picture to what isn't in it.
        Finger.Tap(IsSeen(cat) ? BubbleOf(cat)! : Spot.Viewport(cat.Place().X > Eye.Transform.Position.X ? 0.96f : 0.04f, 0.1f));
        // Three seconds leave time to fetch the cat or to move the picture; if that wasn't enough,
        // PlayAllLevels simply calls again.
        Stage.Run(3);
    });

    /// <summary>
    /// Heights go 600, 530, 460, 390 and then 600 again, since the remainder is taken before the
    /// multiplication. The hero is held at the edge on the cat's side until the cat comes into the
    /// picture, and then carried to its bubble, or to the cat itself if the bubble has burst
    /// meanwhile.
    /// </summary>
    [Fact]
    public void Drags_alone_bring_home_every_cat_of_every_level() => PlayAllLevels(cat =>
    {
        // Not always along the same line: things on the way may catch him out of the hand.
        float height = 600 - grabs++ % 4 * 70;
        Finger.Down(Kippo.SceneObject);
        for (int i = 0; i < 12 && !IsSeen(cat); i++)
        {
            // Asked anew at each step, because the camera moves along and may pass the cat.
            bool isRight = cat.Place().X > Eye.Transform.Position.X;
            Finger.MoveTo(new Vector2(Stage.Get<Screen>().Width * (isRight ? 0.96f : 0.04f), height), 0.3f).Wait(1.3f);
        }

        Finger.MoveTo(BubbleOf(cat) ?? cat.SceneObject, 0.8f).Wait(0.3f).Up();
        Stage.Run(3);
    });

    [Fact]
    public void An_impatient_finger_keeps_nobody_on_the_ground()
    {
        Begin();
        int cats = Waiting.Count;
        SceneObject bubble = BubbleOf(Waiting.Find(IsSeen)!)!;
        // Eight taps a quarter of a second apart take about two seconds; the loop ends early once
        // the bubble has burst, as there is nothing left to tap.
        for (int i = 0; i < 8 && bubble.Exists(); i++)
        {
            Finger.Tap(bubble).Wait(0.25f);
        }

        Assert.True(Waiting.Count < cats);
    }

    [Fact]
    public void Who_has_its_hands_full_lets_the_next_cat_jump_down_alone_and_both_count()
    {
        Begin();
        MonoActor[] cats = [.. Waiting];
        Finger.Tap(BubbleOf(Waiting.Find(IsSeen)!)!);
        Assert.True(Happens(() => Waiting.Count == cats.Length - 1, 4));
        MonoActor next = Waiting[0];
        // Kippo is busy with the first cat, so the next one is put right where he stands to make
        // them touch while his hands are full.
        next.Transform.Position = Kippo.Place();
        Assert.True(Happens(() => !Waiting.Contains(next), 1));
        Assert.True(Happens(() => Home == 2, 12));
        Assert.True(Happens(() => Kippo.Has(Traits.Idle), 5));
        Assert.True(Happens(() => !next.Exists(), 16), "it flies home");
    }

    [Fact]
    public void A_finger_that_holds_somebody_while_the_level_changes_keeps_nobody_from_playing_on()
    {
        Begin();
        MonoActor twirlo = Gym.FindAll<MonoActor>().Single(actor => actor.Name.Contains("Twirlo", StringComparison.Ordinal));
        // Waiting builds a new list, so the loop keeps running over the same cats while they leave
        // their bubbles.
        foreach (MonoActor cat in Waiting)
        {
            cat.Transform.Position = Kippo.Place();
            Stage.Run(1);
        }

        // The finger isn't lifted here: it still holds Twirlo while the veil closes, and lets go
        // only after the change.
        Finger.Down(twirlo.SceneObject).MoveTo(Spot.Viewport(0.3f, 0.6f), 0.4f);
        Assert.True(Happens(() => Veil.alpha == 1, 25));
        Stage.Run(1);
        Finger.MoveTo(Spot.Viewport(0.6f, 0.6f), 0.4f).Up();
        Begin();
        Assert.All([Kippo, twirlo], hero => Assert.True(hero.Has(Traits.Idle) && hero.Place().Y < 0.1f, $"{hero.Name} at {hero.Place()}"));
    }

    [Fact]
    public void A_blower_puffs_up_the_cats_in_the_picture_and_they_calm_down_again()
    {
        Begin();
        Assert.Contains(Waiting, IsSeen);
        Finger.Tap(Gym.FindAll<PuffsUpCats>().MinBy(blower => MathF.Abs(blower.Transform.Position.X - Eye.Transform.Position.X))!.SceneObject);
        Stage.Run(1);
        // Checked in both directions: cats in the picture must have fluff, and cats outside must
        // have none.
        Assert.All(Waiting, cat => Assert.Equal(IsSeen(cat), cat.SceneObject.Find("Fluff") != null));
        Stage.Run(3);
        Assert.All(Waiting, cat => Assert.Null(cat.SceneObject.Find("Fluff")));
    }

    [Fact]
    public void What_hums_side_by_side_shares_one_sound()
    {
        // The blowers at 0, 1.5 and 2 share a point at their mean, 3.5 / 3. The one at 3 stays
        // alone although 1.5 and 2 are both less than 2 away from it, so nearness isn't handed on
        // from neighbour to neighbour.
        Vector3[] blowers = [default, new(1.5f, 0, 0), new(3, 0, 0), new(2, 0, 0)];
        Assert.Equal([(new Vector3(3.5f / 3, 0, 0), 3), (new Vector3(3, 0, 0), 1)], GroupedObjectAudioSourceSpawner.GetSpawnPoints(blowers, 2));
        SceneObject[] templates = [new("One"), new("Two")];
        var getter = new AudioSourcePrefabGetter { audioSourcePrefabs = [.. templates] };
        // A group larger than the list gets the last template: 4 blowers sound like 2.
        Assert.Equal([templates[0], templates[1], templates[1]], new[] { 1, 2, 4 }.Select(getter.GetAudioSourcePrefab));
    }

    private void Begin()
    {
        // Without slots Home would be 0 as well, so Asked must be above 0; Home == 0 tells the new
        // level from the one just finished.
        Assert.True(Happens(() => Asked > 0 && Home == 0 && Veil.alpha == 0 && Kippo.Has(Traits.Idle) && Kippo.Place().Y < 0.1f, 15));
        Stage.Run(6);
    }

    private void PlayAllLevels(Action<MonoActor> tryToFetch)
    {
        // Runs once more than there are levels, so the game also has to go on after the last one.
        for (int level = 0; level <= Levels; level++)
        {
            Begin();
            Assert.Equal(Asked, Waiting.Count);
            for (int tries = 0; Waiting.Count > 0; tries++)
            {
                // Fails after 30 attempts in one level instead of looping forever over a cat that
                // can't be fetched.
                Assert.True(tries < 30, $"level {level}: {Home} of {Asked} are home");
                tryToFetch(Waiting.MinBy(cat => MathF.Abs(cat.Place().X - Eye.Transform.Position.X))!);
            }

            // An empty Waiting only means that the bubbles are open; the icons fill later, when
            // the cats arrive.
            Assert.True(Happens(() => Home == Asked, 12), $"level {level}: {Home} of {Asked}");
            Assert.True(Happens(() => Veil.alpha == 1, 6));
        }

        Assert.Empty(Stage.Get<SoundSystem>().Missing);
    }

    /// <summary>
    /// Only the horizontal place counts. The margin keeps cats at the very edge out, so one at 0.95
    /// is still led further in before it is tapped.
    /// </summary>
    private bool IsSeen(IActor cat) => Eye.WorldToViewport(cat.Place()) is { X: > 0.08f and < 0.92f };

    private static SceneObject? BubbleOf(MonoActor cat) => cat.SceneObject.Find("Bubble(Clone)");
}
