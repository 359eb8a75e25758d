/*
 * Checks that figures at rest do not stay hidden behind scenery, toys or each other, and that
 * clicks pass through a pane to the sky. Each test furnishes a small meadow through OpenMeadow,
 * which sets up the camera check in scenery and returns Pip. SceneryBefore answers whether things
 * hide him, and OthersBefore whether another figure does. Then the stage runs until he is idle in
 * a place where he can be seen.
 */
using Bravonauts.InView;
using Bravonauts.Places;
using R3;

namespace Gallery.Tests;

/// <summary>Whoever rests is seen, and a finger reaches him.</summary>
public sealed class InViewTests : GameTest
{
    /// <summary>
    /// Filled by OpenMeadow, so a test must open its meadow before it asks.
    /// </summary>
    private SceneryBefore scenery = null!;

    private Camera MainCamera => Stage.Scenes.Active.Container.Require<Camera>("main");

    /// <summary>Neither a finger nor a walker notices a hedge that is only to be seen.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-3.4f)]
    public void Who_stands_behind_a_hedge_comes_out_and_stays_there(float x)
    {
        MonoActor pip = OpenHedge(x, x, 2);
        Stage.Run(0.5f);
        Assert.True(scenery.Hides(pip, pip.Place()));
        Assert.True(Happens(() => pip.Has(Traits.Idle) && !scenery.Hides(pip, pip.Place()), within: 10));
        Stage.Run(1);
        // Taken after he has come to rest, so that the long run which follows shows whether he
        // wanders back or keeps shifting.
        Vector3 outside = pip.Place();
        Stage.Run(10);
        Assert.True(Vector3.Distance(pip.Place(), outside) < 0.1f);
    }

    [Fact]
    public void Whom_a_finger_sends_behind_a_hedge_stays_where_he_is_seen()
    {
        MonoActor pip = OpenHedge(0, -4, -1);
        Stage.Run(0.5f);
        // The hedge stands at z 1 and reaches from x -1.5 to 1.5, so this point on the ground lies
        // right behind it.
        Finger.Tap(MainCamera.WorldToScreen(new Vector3(0, 0, 2)).XY());
        // He is idle before the tap. Without waiting for him to set out, the next wait would be
        // over at once.
        Assert.True(Happens(() => !pip.Has(Traits.Idle), within: 2));
        Assert.True(Happens(() => pip.Has(Traits.Idle), within: 10));
        Assert.True(pip.Place().X > -3, $"{pip.Place()}");
        Assert.False(scenery.Hides(pip, pip.Place()));
    }

    /// <summary>Before the first touch the camera has nothing yet with which fingers feel.</summary>
    [Fact]
    public void Who_stands_before_a_toy_steps_aside_also_if_nobody_has_touched_anything()
    {
        MonoActor pip = OpenMeadow(0, -1, static scene => scene.Create("Toy", new Vector3(0, 0.5f, 1)).Add<Toy>().SceneObject
            .Add<BoxCollider>(box => box.Size = new Vector3(0.8f, 1, 0.4f)));
        Assert.True(Happens(() => pip.Has(Traits.Idle) && MathF.Abs(pip.Place().X) > 0.8f, within: 8));
    }

    /// <summary>Ducklings sit all around, so that there is no room but between them.</summary>
    [Fact]
    public void Who_is_hidden_by_somebody_comes_out_also_among_ducklings()
    {
        MonoActor before = null!;
        MonoActor pip = OpenMeadow(0, 1, scene =>
        {
            // Assigned while the scene is being opened, so it is set by the time OpenMeadow
            // returns.
            before = scene.AddFigure(People.Pip, 0, -0.6f);
            for (int i = 0; i < 50; i++)
            {
                (int column, int row) = (i % 10, i / 10);
                scene.AddFigure(Birds.Duckling, (column - 4.5f) * 1.6f, row * 1.6f - 4).AddTrait(Traits.Sleeping);
            }
        });
        var others = new OthersBefore(Stage.Scenes.Active.Container.Require<ICastingService>(), MainCamera);
        Stage.Run(0.5f);
        Assert.Same(before, others.Hiding(pip));
        // Both must be seen in the same frame, so it is not enough if one steps out and hides the
        // other.
        Assert.True(Happens(() => pip.Has(Traits.Idle) && before.Has(Traits.Idle) && others.Hiding(pip) == null && others.Hiding(before) == null, within: 12));
    }

    /// <summary>It went round and round, until the game ended.</summary>
    [Fact]
    public void A_tap_that_is_let_through_to_the_sky_ends_there()
    {
        int taps = 0;
        OpenMeadow(4, -1, scene =>
        {
            scene.AddSkyToTouch(20).Get<TouchInputComponent>()!.OnPointerClick.Subscribe(_ => taps++);
            SceneObject pane = scene.Create("Pane", new Vector3(0, 2, 1));
            pane.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial) = (Shapes.Box(Vector3.One), new Material("Pane", Shaders.Plastic)));
            // The pane takes the touch first and hands the click on. The sky must hear it at least
            // once and at most twice.
            pane.AddTouchBox(default, Vector3.One).ForwardClicks = true;
        });
        Stage.Run(0.5f);
        Finger.Tap(MainCamera.WorldToScreen(new Vector3(0, 2, 0.5f)).XY());
        Assert.InRange(taps, 1, 2);
    }

    /// <summary>A hedge, and somebody who stands there.</summary>
    private MonoActor OpenHedge(float hedge, float x, float z) => OpenMeadow(x, z, scene => scene.Create("Hedge", new Vector3(hedge, 1, 1))
        .Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial) = (Shapes.Box(new Vector3(3, 2, 0.4f)), new Material("Leaves", Shaders.Plastic))));

    /// <summary>
    /// Pip is placed before the furnishing is added, and scenery comes last, because the camera is
    /// taken from the active scene, which has to be open by then.
    /// </summary>
    private MonoActor OpenMeadow(float x, float z, Action<Scene> furnish)
    {
        AllPlaces.Register(Stage);
        MonoActor pip = null!;
        Scene scene = Stage.Scenes.Open(new SceneDefinition("Meadow", 3, scene =>
        {
            PlaySet.AddTo(scene, Landscape.Meadow.AddTo(scene, width: 16, seed: 1));
            pip = scene.AddFigure(People.Pip, x, z);
            furnish(scene);
        }));
        scenery = new SceneryBefore(MainCamera);
        return pip;
    }

    /// <summary>
    /// Does nothing when clicked. It only makes the box something that handles a click.
    /// </summary>
    private sealed class Toy : Component, IPointerClickHandler
    {
        public void OnPointerClick(PointerData data) { }
    }
}
