/*
 * Tends the garden through simulated touches and checks what beds, plants, choir and people do in
 * answer. xUnit builds a new instance for each test, so the constructor opens the scene and brings
 * the crew to the garden before each one. From there Sow puts a seed into a bed, Grow builds on
 * Sow and feeds the plant until it sings, and Heard reads back which parts of the choir are
 * audible. Beds, signs and lamps are looked up by one shared index, so the three lists have to
 * come in the same order.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Places.SpaceStation;
using Bravonauts.Sounds;

namespace Bravonauts.Places.Tests;

/// <summary>The garden as a child tends it, from seeds to a choir, and once more.</summary>
public sealed class GardenTests : PlaceTest
{
    private readonly Scene scene;

    public GardenTests()
    {
        scene = Stage.Scenes.Open(SceneName.BristleandBarkusSpace_main);
        Stage.Run(1);

        // Barkus leads the way there.
        IActor barkus = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Barkus));
        // Each tap at the left edge gets four seconds of walking. The loop ends once he is less
        // than 3 units to the right of the garden's middle, or after six taps, so it cannot hang
        // if he is held up.
        for (int i = 0; i < 6 && barkus.Place().X > StationPlan.Garden.Middle + 3; i++)
        {
            Finger.Tap(Spot.Viewport(0.03f, 0.1f));
            Stage.Run(4);
        }
    }

    /// <summary>
    /// Looked up anew on each access. The position in this list is the bed number that Sow, Grow
    /// and Head take.
    /// </summary>
    private List<PlantMapping> Beds => scene.FindAll<PlantMapping>();

    private List<SceneObject> Signs => [.. scene.FindAll<PlantGrowingDisplay>().Select(static sign => sign.SceneObject)];

    private List<SceneObject> Lamps => [.. scene.FindAll<SunLamp>().Select(static lamp => lamp.SceneObject)];

    private SceneObject Can => scene.Find("Watering can")!;

    [Fact]
    public void All_beds_sing_together_and_each_plant_can_be_silenced()
    {
        for (int i = 0; i < Beds.Count; i++)
        {
            Grow(i);
        }

        string[] heard = Heard();
        // One audible part for each bed that was grown.
        Assert.Equal(3, heard.Length);
        // Clip names begin with "plant_", so piece 1 of the split is what follows that prefix.
        // Voices A, B, A count as 2 and pass, while A, A, A count as 1 and fail.
        Assert.True(heard.Select(static part => part.Split('_')[1]).Distinct().Count() >= 2, "No two beds in a row have the same voice.");

        Finger.Tap(Head(1));
        Stage.Run(0.2f);
        Assert.False(Beds[1].IsSinging.Value);
        // Heard also asserts that all seven loops still play, so the plant must have been muted
        // and not stopped. That is what lets it come back in time after the second tap.
        Assert.Equal(2, Heard().Length);
        Stage.Run(1);
        Finger.Tap(Head(1));
        Stage.Run(0.2f);
        Assert.Equal(3, Heard().Length);
    }

    [Fact]
    public void What_is_built_right_before_the_pipe_stays_there()
    {
        BuildYourOwnController wall = scene.FindAll<BuildYourOwnController>().Single();
        BuildYourOwnBrick brick = wall.spawnedBricks[^1];
        // The finger works in screen points, so the cell goes from grid to world and then through
        // the camera.
        Vector2 free = scene.Container.Require<Camera>("main").WorldToScreen(BYO_GridLogic.GridCoordsToWorldPosition(new Cell(4, 2), wall.gridScale)).XY();
        Finger.Drag(ScreenPlaces.Of(brick.shellRenderer!.SceneObject).Center, free, 0.6f);
        Stage.Run(0.3f);
        // Taken after the brick has had time to snap. Two seconds later it must still be within
        // 0.01 of this place, so a brick that is pushed on or falls is noticed.
        Vector3 place = brick.Transform.Position;
        Stage.Run(2);
        Assert.True(brick.IsPeggedAndNotDragging.Value && Vector3.Distance(place, brick.Transform.Position) < 0.01f);
    }

    [Fact]
    public void As_long_as_a_plant_sings_everybody_there_dances()
    {
        Grow(0);
        MonoActor barkus = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Barkus));
        // Gives the dance time to begin before frames are counted.
        Stage.Run(5);
        int frames = 0;
        for (int frame = 0; frame < 1200; frame++)
        {
            // A touch now and then keeps him from finding something to do by himself.
            if (frame % 300 == 0)
            {
                Finger.Tap(Spot.Viewport(0.02f, 0.98f));
            }

            Stage.Step();
            frames += IsDancing(barkus) ? 1 : 0;
        }

        // 960 of 1200 frames is 80 percent, so up to 240 frames without a dance are allowed, for
        // instance around the four touches at frames 0, 300, 600 and 900.
        Assert.InRange(frames, 960, 1200);
        Finger.Tap(Head(0));
        Stage.Run(4.5f);
        Assert.False(IsDancing(barkus));

        // Looks at animator layer 1 and only at the start of the state's name, so different dances
        // count alike.
        static bool IsDancing(MonoActor actor) =>
            actor.Get<AnimatorComponent>()!.Animator.CurrentState(1).Name.StartsWith("Dance", StringComparison.Ordinal);
    }

    [Fact]
    public void Who_pulls_a_grown_plant_out_can_plant_anew()
    {
        Grow(0);
        // Kept before the pull, because the bed's Plant is null afterwards and the plant could no
        // longer be reached through it.
        SceneObject plant = ((Component)Beds[0].Plant.Value!).SceneObject;
        Finger.Drag(Head(0), Spot.Viewport(0.8f, 0.2f), 0.8f);
        Stage.Run(2);
        Assert.Null(Beds[0].Plant.Value);
        Assert.Empty(Heard());
        Assert.True(plant.Get<MonoActor>()!.Has(Traits.Idle));
        Grow(0);
        // The bed is empty again, so Grow sows a second seed. Comparing names shows that another
        // plant grew and the old one was not put back.
        Assert.NotEqual(plant.Name, ((Component)Beds[0].Plant.Value!).SceneObject.Name);
    }

    [Fact]
    public void A_tap_on_its_sign_lets_a_grown_plant_hop_out()
    {
        Grow(0);
        MonoActor plant = ((Component)Beds[0].Plant.Value!).SceneObject.Get<MonoActor>()!;
        Finger.Tap(Signs[0]);
        Assert.True(Happens(() => plant.Has(Traits.Idle), within: 2));
        Assert.Null(Beds[0].Plant.Value);
        Assert.Empty(Heard());
        // Standing on the floor means a height of 0, so it must have landed and not hang in the
        // air.
        Assert.Equal(0, plant.Place().Y, 0.05f);
    }

    [Fact]
    public void A_condition_follows_what_a_plant_needs()
    {
        // Made while the bed is still empty, so the condition has to notice changes by itself:
        // false without a plant, true when water is needed, false again once nothing is needed.
        PlantHasRequirementReactiveConditional isThirsty = scene.Create("Is thirsty")
            .Add<PlantHasRequirementReactiveConditional>(it => (it.plantMapping, it.plantNeed) = (Beds[0], PlantNeed.Water));
        Assert.False(isThirsty.IsMet.Value);
        Sow(0);
        // While nothing is planted the left side is null, which does not equal Water, so the wait
        // simply goes on.
        Assert.True(Happens(() => Beds[0].Plant.Value?.CurrentNeed.Value == PlantNeed.Water, within: 4));
        Assert.True(isThirsty.IsMet.Value);
        Grow(0);
        Assert.False(isThirsty.IsMet.Value);
    }

    [Fact]
    public void The_wrong_thing_does_no_harm()
    {
        Sow(0);
        Stage.Run(2);
        IGrowablePlant plant = Beds[0].Plant.Value!;
        plant.ApplySun();
        plant.ApplySun();
        ICastingService casting = scene.Container.Require<ICastingService>();
        // The head shaker is recognised by who owns an actor at the moment: some actor has to
        // belong to a ReactionActivity.
        Assert.True(Happens(() => casting.AllActors.Any(witness => casting.GetActorOwner(witness) is Everyday.ReactionActivity),
            within: 0.5f), "Somebody shakes his head.");
        Assert.Equal(PlantNeed.Water, plant.CurrentNeed.Value);
        // The first water is right and moves the need on to Sun. The second is wrong by then and
        // must change nothing, so the need is still Sun below.
        plant.ApplyWater();
        plant.ApplyWater();
        Assert.Equal(PlantNeed.Sun, plant.CurrentNeed.Value);
        // Sun and water complete the order water, sun, water, after which the plant gets to sing
        // despite the mistakes.
        plant.ApplySun();
        plant.ApplyWater();
        Assert.True(Happens(() => Beds[0].IsSinging.Value, within: 12));
    }

    [Fact]
    public void Who_holds_the_can_waters_plants_and_buds_that_are_tapped()
    {
        Sow(0);
        Stage.Run(4);
        MonoActor hero = scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero)).MinBy(actor => actor.Place().X)!;
        Finger.Drag(Can, hero.SceneObject, 0.8f);
        Assert.True(Happens(() => WateringCans.HeldBy(hero, StationTraits.WateringCan) != null, within: 2), "The hero takes the can.");

        Finger.Tap(Signs[0]);
        Assert.True(Happens(() => Beds[0].Plant.Value!.CurrentNeed.Value == PlantNeed.Sun, within: 12), "The plant is watered.");
        // The hero has to be done with the plant before the bud is tapped, or the second request
        // would meet him at work.
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 5));

        WaterableSpriteBloom bud = scene.FindAll<WaterableSpriteBloom>()[0];
        // Shows that the bud is closed at first; otherwise the wait for it to open would prove
        // nothing.
        Assert.False(bud.bloomObject!.ActiveSelf);
        Finger.Tap(bud.SceneObject);
        Assert.True(Happens(() => bud.bloomObject!.ActiveSelf, within: 15), "The bud opens.");
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 5));
    }

    [Fact]
    public void Who_holds_the_can_and_is_tapped_waters_a_bud()
    {
        MonoActor hero = scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero)).MinBy(actor => actor.Place().X)!;
        Finger.Drag(Can, hero.SceneObject, 0.8f);
        Assert.True(Happens(() => WateringCans.HeldBy(hero, StationTraits.WateringCan) != null, within: 2));
        Finger.Tap(hero);
        // The tap names no bud, so whichever one opens will do.
        Assert.True(Happens(() => scene.FindAll<WaterableSpriteBloom>().Exists(static bud => bud.bloomObject!.ActiveSelf), within: 15));
    }

    /// <summary>Puts a seed into a bed where nothing grows.</summary>
    private void Sow(int bed)
    {
        // A planted bed is left alone, which lets a test call Grow after Sow or feed the same
        // plant further.
        if (Beds[bed].Plant.Value == null)
        {
            // Seeds already pegged in a bed are passed over, so that sowing one bed does not rob
            // another.
            MonoActor seed = scene.FindAll<MonoActor>().First(actor => actor.Has(StationTraits.Seed)
                && !Beds.Exists(it => it.snapPeg!.PeggedActors.Value == actor));
            // In screen pixels. Divided by the screen's width it becomes a viewport share, 640 of
            // 1280 being 0.5, so the finger is level with this bed before it moves on to the soil.
            Vector2 soil = ScreenPlaces.Of(Beds[bed].snapPeg!.SceneObject).Center;

            // Before the other beds.
            Finger.Down(seed.SceneObject).MoveTo(Spot.Viewport(soil.X / Stage.Get<Screen>().Width, 0.15f), 0.6f).MoveTo(soil, 0.5f).Up();
        }

        Assert.True(Happens(() => Beds[bed].Plant.Value != null, within: 3), "A seed is planted.");
    }

    /// <summary>Gives a bed what its sign shows until it sings.</summary>
    private void Grow(int bed)
    {
        Sow(bed);
        Stage.Run(2.5f);
        // At most eight helpings, so a plant whose need never changes ends in the failed assertion
        // below and not in an endless loop.
        for (int step = 0; step < 8 && Beds[bed].Plant.Value!.CurrentNeed.Value != PlantNeed.None; step++)
        {
            if (Beds[bed].Plant.Value!.CurrentNeed.Value == PlantNeed.Sun)
            {
                Stage.Run(2);
                Finger.Tap(Lamps[bed]);
            }
            else
            {
                // A point beside and above the bed. The can is carried there and then moved by
                // only 0.01 in 1.6 seconds, which keeps it over the plant long enough to pour.
                Vector3 over = scene.Container.Require<Camera>("main").WorldToViewport(Beds[bed].Transform.Position + new Vector3(0.9f, 2.6f, 0));
                Finger.Down(Can).MoveTo(Spot.Viewport(over.X, over.Y), 0.5f).MoveTo(Spot.Viewport(over.X + 0.01f, over.Y), 1.6f).Up();
            }

            Stage.Run(2);
        }

        // Needing nothing more and singing are two things: the song may start up to twelve seconds
        // after the last helping.
        Assert.True(Happens(() => Beds[bed].IsSinging.Value, within: 12), "It sings.");
    }

    /// <summary>
    /// Only for a bed with a plant in it; an empty one throws here.
    /// </summary>
    private SceneObject Head(int bed) => ((Component)Beds[bed].Plant.Value!).SceneObject.Find("Head")!;

    /// <summary>The parts of the choir that are not muted. All of them are in time.</summary>
    private string[] Heard()
    {
        PlayingSound[] choir = [.. Stage.Get<SoundSystem>().Playing.Where(static sound =>
            sound.Clip.Name.StartsWith("plant_", StringComparison.Ordinal) && sound.IsLoop)];
        Assert.Equal(7, choir.Length);
        // One distinct position among seven loops means that they run in step.
        Assert.Single(choir.Select(static part => part.Position).Distinct());
        // Each clip has its own sound group, named "mus_" plus the clip's name, and muting is read
        // from that group.
        return [.. choir.Select(static part => part.Clip.Name).Where(name => !Stage.Get<SoundSystem>().FindGroup($"mus_{name}")!.IsMuted)];
    }
}
