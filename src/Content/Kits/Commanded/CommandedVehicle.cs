/*
 * Makes a drivable template from a vehicle model and, on request, adds flashing lamps to it. Make
 * fits wheels, suspension, engine sound and a seat peg by looking up parts of the model by name,
 * so the model must have "Wheel", "Seat" and "Body". AddFlashingLights hangs its lamps on the
 * body, so they sway along with it. Both animator controllers are built once and shared; each
 * vehicle or set of lights has its own Animator.
 */
using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Sets;
using Bravonauts.Handling;
using quillory.prototyping;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Vehicles for hand-built worlds. Code moves them; wheels, springs and engine follow by themselves, and whoever drives sits on the
/// peg of the first "Seat". For all models of <see cref="Props.Vehicles"/>.
/// </summary>
public static class CommandedVehicle
{
    private static readonly AnimatorController Springs = BuildSprings();
    private static readonly AnimatorController Flashing = BuildFlashing();

    private static readonly Model Lamp = new("Warning lamp", make =>
    {
        make.IsOffGround = true;
        make.Can(0.11f, 0.05f, default, Bright.Ink, round: 0.02f);
        make.Turned([new(0, 0), new(0.085f, 0), new(0.07f, 0.12f), new(0, 0.15f)], new Vector3(0, 0.05f, 0), Bright.Tangerine, round: 0.03f);
    });

    /// <summary>A template, to be copied with <c>Spawn</c> or added to a scene. It drives towards its z axis.</summary>
    public static SceneObject Make(Model model)
    {
        SceneObject vehicle = model.Make();
        // Only direct children named exactly "Wheel" count, and there must be at least one, or
        // wheels[0] below throws.
        List<Transform> wheels = [.. vehicle.Transform.Children.Where(static part => part.SceneObject.Name == "Wheel")];
        // The radius is the height of the first wheel's hub, which holds when the vehicle's origin
        // is on the ground. A hub at 0.3 means a radius of 0.3, or about 1.88 units for each turn.
        // All wheels share this value.
        vehicle.Add<SpinningWheels>(it => (it.wheelTransforms, it.wheelRadius) = (wheels, wheels[0].LocalPosition.Y));
        vehicle.Add<DynamicSuspension>(it =>
        {
            it.animator = vehicle.Add<Animator>(animator => animator.controller = Springs);
            (it.springForce, it.damping, it.springRange) = (30, 1.2f, 0.6f);
        });
        vehicle.Add<EngineSoundController>(it =>
        {
            // Loop and single sounds have a source each, so changing the engine's volume and pitch
            // leaves the others alone.
            it.loopAudioSource = vehicle.Add<AudioSource>(static source => source.placed = true);
            it.sfxAudioSource = vehicle.Add<AudioSource>(static source => source.placed = true);
            it.engineLoopClip = new AudioClip(Path.Combine(GameSounds.Folder, "effects", "engine_loop.ogg"));
            (it.volumeMap, it.pitchMap, it.maxPitch) =
                (new Map(new Vector2(0, 7), new Vector2(0.18f, 0.5f)), new Map(new Vector2(0, 7), new Vector2(0.75f, 1.3f)), 1.4f);
        });
        vehicle.Find("Seat")!.Add<SnapPeg>();
        return vehicle;
    }

    /// <summary>Two lamps that flash in turn.</summary>
    /// <param name="place">Of their middle, as the vehicle's body sees it.</param>
    public static FlashingLights AddFlashingLights(this SceneObject vehicle, Vector3 place, float apart = 0.5f)
    {
        var lights = new SceneObject("Flashing lights", vehicle.Find("Body")!.Transform, place);
        // The names are those the Flashing clips show and hide. They belong to the halos only, so
        // the lamps themselves stay in sight while the light goes on and off.
        foreach ((string name, float side) in (ReadOnlySpan<(string, float)>)[("Left", -0.5f), ("Right", 0.5f)])
        {
            var at = new Vector3(side * apart, 0, 0);
            Lamp.Make(lights.Transform, at);
            // The dome reaches from 0.05 to 0.2 above the lamp's foot, so 0.14 puts the glow
            // inside it.
            new SceneObject(name, lights.Transform, at + new Vector3(0, 0.14f, 0))
                .Add<Halo>(halo => (halo.size, halo.color) = (1.1f, Color.FromHex("FFA63C")));
        }

        // The box grows with the distance between the lamps: by default it is 0.8 wide, around
        // lamps centred at -0.25 and 0.25.
        lights.AddTouchBox(new Vector3(0, 0.1f, 0), new Vector3(apart + 0.3f, 0.3f, 0.3f));
        lights.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_Zbv_lightSwitch");
        return lights.Add<FlashingLights>(it => it.animator = lights.Add<Animator>(animator => animator.controller = Flashing));
    }

    private static AnimatorController BuildSprings()
    {
        // The furthest lean in any one direction.
        const float degrees = 14;
        AnimatorController controller = new AnimatorController { Name = "Springs" }.Floats("gFrontBack", "gLeftRight");
        // Five still poses, rest in the middle and one at each end of both axes, are blended by
        // the two floats. At (1, 0) the body turns the full 14 degrees about its first axis;
        // values nearer 0 give less. The second axis runs with its sign reversed.
        controller.AddLayer("Body").AddState("Sway", Blend.Across(
            "gFrontBack", "gLeftRight", (0, 0, Lean(0, 0)), (-1, 0, Lean(-degrees, 0)), (1, 0, Lean(degrees, 0)),
            (0, -1, Lean(0, degrees)), (0, 1, Lean(0, -degrees))));
        return controller;

        static Clip Lean(float forward, float aside) => Clip.Still("Lean", Pose.Rest.Turn("Body", forward, 0, aside));
    }

    private static AnimatorController BuildFlashing()
    {
        AnimatorController controller = new AnimatorController { Name = "Flashing lights" }.Bools("isOn");
        AnimatorLayer layer = controller.AddLayer("Lights");
        // Both halos are hidden, so new lights start dark.
        AnimatorState off = layer.AddState("Off", Clip.Named("Off", 0).Bone("Left").Hide(0).Bone("Right").Hide(0));
        // Each halo has half of the 0.6 seconds: left for the first 0.3, right for the rest, then
        // over again. One is always lit while the other is dark.
        AnimatorState on = layer.AddState("On", Clip.Named("On", 0.6f).Bone("Left").Show(0).Hide(0.5f).Bone("Right").Hide(0).Show(0.5f).Looping());
        off.To(on).When("isOn").Over(0);
        // Leaving without a blend puts the lights out at once, wherever the loop stands.
        on.To(off).WhenNot("isOn").Over(0);
        return controller;
    }
}
