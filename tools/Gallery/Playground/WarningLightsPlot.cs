/*
 * Places a digger that runs an errand when tapped. Build turns it by 90 degrees, gives it a touch
 * box and hands its flashing lights to ErrandRunner. A tap starts the Drive routine, which
 * switches on engine and lights, moves the digger out and back, and then frees it for the next
 * tap.
 */
using System.Collections;
using quillory.prototyping;

namespace Gallery;

/// <summary>A digger that is moved by code. A tap sends it off and back again, with flashing lights.</summary>
internal static class WarningLightsPlot
{
    public static void Build(Plot plot)
    {
        SceneObject digger = CommandedVehicle.Make(Vehicles.Digger);
        digger.Transform.SetPositionAndRotation(plot.At(-3, z: 0.5f), Rotations.FromEuler(0, 90, 0));
        digger.AddTouchBox(new Vector3(0, 0.9f, 0), new Vector3(1.6f, 1.4f, 2.8f));
        digger.Add<HeardWhenTouched>();
        digger.Add<ErrandRunner>(it => it.lights = digger.AddFlashingLights(new Vector3(0, 0.95f, -0.9f)));
        plot.Scene.Add(digger);
    }

    private sealed class ErrandRunner : Component, IPointerDownHandler
    {
        private const float Way = 6;
        private const float Seconds = 2.4f;

        [Required] public FlashingLights? lights;

        private bool isAway;

        public void OnPointerDown(PointerData data)
        {
            if (!isAway)
            {
                // Set before the routine starts, so that a second tap on the way cannot start
                // another drive from a wrong home.
                isAway = true;
                StartRoutine(Drive());
            }
        }

        private IEnumerator Drive()
        {
            EngineSoundController engine = Get<EngineSoundController>()!;
            engine.TurnEngineOn();
            lights!.TurnOn();
            Vector3 home = Transform.Position;
            // Two legs of 2.4 seconds each, from 0 to 6 and from 6 to 0. Both are measured from
            // the same home, so the digger ends exactly where it began and errands add up no
            // drift.
            foreach ((float from, float to) in (List<(float, float)>)[(0, Way), (Way, 0)])
            {
                yield return Utils.DoActionForDuration(Seconds,
                    share => Transform.Position = home + Transform.Forward * float.Lerp(from, to, quillory.Easing.Quadratic.InOut(share)));
            }

            engine.TurnEngineOff();
            isAway = false;
        }
    }
}
