/*
 * Follows Voltan's dive into vuw_main, entered from the menu: that he arrives undisturbed, that
 * leaving early restores his flight settings, and that the camera keeps up with a later climb.
 * Each test enters the scene itself and then samples him and the camera while time runs.
 */
using Bravonauts.Behaviours;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Who comes from the menu sees Voltan dive in.</summary>
public sealed class DiveTests : PlaceTest
{
    /// <summary>
    /// Looked up anew at each use, so it follows a change of scene; none or two of him would throw.
    /// </summary>
    private MonoActor Voltan => Here.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Voltan));

    [Fact]
    public void He_dives_to_the_reef_and_is_there_for_the_child()
    {
        GoTo("vuw_main", "MainMenu");
        Assert.True(Happens(() => Voltan.Place().Y > 50, within: 1));

        // Nobody gets him on the way.
        Stage.Run(3);
        Finger.Drag(Voltan, Spot.Viewport(0.2f, 0.8f));
        Assert.False(Voltan.Has(Traits.Dragged));
        Assert.True(Happens(() => Voltan.Has(Traits.Idle), within: 9));
        Assert.InRange(Voltan.Place().Y, 1, 5);
        Assert.InRange(Here.Container.Require<Camera>("main").Transform.Position.Y, 4, 6);
    }

    [Fact]
    public void Whoever_leaves_on_the_way_finds_the_water_as_it_was()
    {
        GoTo("vuw_main", "MainMenu");
        // Kept in a variable because the property would search the menu once the scene has
        // changed, and the flag has to be read from the same settings afterwards.
        FlySettingsVo strokes = Voltan.Get<FlyComponent>()!.flySettings!.FlySettings;
        Stage.Run(2);
        Assert.False(strokes.avoidCollisions);
        GoTo("MainMenu", "vuw_main");
        Assert.True(strokes.avoidCollisions);
    }

    [Fact]
    public void Also_after_the_dive_the_picture_keeps_up_with_him_and_sets_out_gently()
    {
        GoTo("vuw_main", "MainMenu");
        Assert.True(Happens(() => Voltan.Has(Traits.Idle), within: 14));
        Stage.Run(3);
        Camera camera = Here.Container.Require<Camera>("main");
        Can.Do("FlyTo").Run<ITargetedEphemeralBehaviour<(Vector3, float, float), bool>>(Voltan).Behaviour!.Activate((Voltan.Place()
            + new Vector3(0, 12, 0), -1, 1)).Subscribe();
        int framesOutside = 0;
        float mostAtOnce = 0;
        (float height, float speed) = (camera.Transform.Position.Y, 0);
        for (int frame = 0; frame < 200; frame++)
        {
            Stage.Step();
            framesOutside += camera.Sees(Voltan.Place("hold")) ? 0 : 1;
            float step = camera.Transform.Position.Y - height;
            // Compares this frame's step with the last one, so it measures jerks and not speed.
            // Steps of 0.02 and then 0.08 differ by 0.06 and pass; a start from rest with a step
            // of 0.1 fails.
            mostAtOnce = MathF.Max(mostAtOnce, MathF.Abs(step - speed));
            (height, speed) = (camera.Transform.Position.Y, step);
        }

        Assert.InRange(framesOutside, 0, 6);
        Assert.InRange(mostAtOnce, 0, 0.08f);
    }
}
