using Bravonauts.Places.ValorixAcademy;

namespace Bravonauts.Places.Tests;

/// <summary>The jungle gym in which cats are fetched: each level is played by a finger that only taps, and by one that only drags.</summary>
public sealed class YarnGymTests : GameTest
{
    private const int Levels = 3;

    private readonly Finger finger;

    public YarnGymTests()
    {
        AllPlaces.Register(Stage);
        finger = new Finger(Stage);
        Stage.Scenes.Open(SceneName.ValorixAcademy_KippoWebSwing);
    }

    private Scene Gym => Stage.Scenes.Active;

    private Camera Eye => Gym.FindAll<Camera>()[0];

    private CanvasGroup Veil => Gym.Find("Veil")!.Get<CanvasGroup>()!;

    private MonoActor Kippo => Gym.FindAll<MonoActor>().Single(actor => actor.Name.Contains("Kippo", StringComparison.Ordinal));

    /// <summary>Still in their bubbles, and not only floating by.</summary>
    private List<MonoActor> Waiting => [.. Gym.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Cat) && actor.SceneObject.Find("Around a cat(Clone)") != null && BubbleOf(actor) != null)];

    private int Home => Gym.FindAll<AnimalRescueIconSlot>().Count(slot => slot.animalIcon!.alpha == 1);

    private int Asked => Gym.FindAll<AnimalRescueIconSlot>().Count;

    [Fact]
    public void Taps_alone_bring_home_every_cat_of_every_level() => PlayAllLevels(cat =>
    {
        // What isn't in the picture is found by its face in the row above.
        finger.Tap(IsSeen(cat) ? BubbleOf(cat)! : Gym.Find("Face(Clone)")!);
        Stage.Run(3);
    });

    [Fact]
    public void Drags_alone_bring_home_every_cat_of_every_level() => PlayAllLevels(cat =>
    {
        finger.Down(Kippo.SceneObject);
        for (int i = 0; i < 12 && !IsSeen(cat); i++)
        {
            bool isRight = cat.Place().X > Eye.Transform.Position.X;
            finger.MoveTo(new Vector2(Stage.Get<Screen>().Width * (isRight ? 0.96f : 0.04f), 600), 0.3f).Wait(1.3f);
        }

        finger.MoveTo(BubbleOf(cat) ?? cat.SceneObject, 0.8f).Wait(0.3f).Up();
        Stage.Run(3);
    });

    private void PlayAllLevels(Action<MonoActor> tryToFetch)
    {
        for (int level = 0; level <= Levels; level++)
        {
            Assert.True(Happens(() => Asked > 0 && Home == 0 && Veil.alpha == 0 && Kippo.Has(Traits.Idle) && Kippo.Place().Y < 0.1f, 15), $"level {level} begins");
            Stage.Run(6);
            Assert.Equal(Asked, Waiting.Count);
            for (int tries = 0; Waiting.Count > 0; tries++)
            {
                Assert.True(tries < 30, $"level {level}: {Home} of {Asked} are home");
                tryToFetch(Waiting.MinBy(cat => MathF.Abs(cat.Place().X - Eye.Transform.Position.X))!);
            }

            Assert.True(Happens(() => Home == Asked, 12), $"level {level}: {Home} of {Asked}");
            Assert.True(Happens(() => Veil.alpha == 1, 6));
        }

        Assert.Empty(Stage.Get<SoundSystem>().Missing);
    }

    private bool IsSeen(IActor cat) => Eye.WorldToViewport(cat.Place()) is { X: > 0.08f and < 0.92f };

    private static SceneObject? BubbleOf(MonoActor cat) => cat.SceneObject.Find("Bubble(Clone)");
}
