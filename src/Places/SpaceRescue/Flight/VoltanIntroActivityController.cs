/*
 * Plays the hero's arrival as a scripted flight from below up to the world's origin. OnStart makes
 * this his current activity, and entering it starts Enter, which each frame moves the camera,
 * unwinds the spin and lets off fireworks. Rise steers him until he is near the origin and then
 * hands him to the finger and to Greet. Enter ends by leaving the hero, while HandleActivityExit
 * puts back what the flight has changed, also when it is cut short.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>The hero shoots up from below the picture, spinning between fireworks, brakes before the child and says hello.</summary>
internal sealed class VoltanIntroActivityController : SpaceActivity
{
    private const float Duration = 5.25f;
    private const float SpinAmount = 1400;
    private const float ShortestDistance = 20;
    private const float BeginsToBrake = 3;

    private static readonly Vector3 From = new(0, -40, 1);
    /// <summary>
    /// Ten units above where the hero starts, so that he is out of the middle at first and catches
    /// up.
    /// </summary>
    private static readonly Vector3 CameraFrom = new(0, -30, 0);

    [Required] public Transform? voltanSpinGimbal;
    [Required] public InputHandler? flightInputHandler;
    public List<OrderedGameObjectActivator> orderedGameObjectActivators = [];

    /// <summary>How much farther the camera stands, over times from 0 to 1.</summary>
    public Curve camInOutAnimCurve = Curve.Through((0, 1), (0.4f, 0.8f), (0.8f, 0), (1, 0));

    /// <summary>
    /// Where the camera looks. Enter writes it each frame, and the function given to KeepInPicture
    /// reads it.
    /// </summary>
    private Vector3 middle;

    public override void HandleActivityEnter(Brickling character)
    {
        this.PlayJingle("voltanEntrance", 8);
        StartRoutine(Enter());
    }

    public override void HandleActivityExit(Brickling character)
    {
        base.HandleActivityExit(character);
        // Ends Enter wherever it is, so the spin, the input and the generator are set right below.
        // The camera's focus routine runs on cameraDemo and isn't reached by this; the base stops
        // it.
        StopAllRoutines();
        voltanSpinGimbal!.LocalRotation = Quaternion.Identity;
        flightInputHandler!.Enabled = Hero.IsInFlightMode;
        EndlessSpaceGenerator.Instance?.Enabled = true;
    }

    /// <summary>He is busy arriving.</summary>
    public override void HandleHeroTap(Brickling character) => Log.Info($"{SceneObject.Name}: HandleHeroTap({character.SceneObject.Name})");

    protected override void OnStart() => Hero.ChangeCurrentActivity(this);

    private IEnumerator Enter()
    {
        EndlessSpaceGenerator.Instance!.Enabled = false;
        Boots.SetCurrentSpeed(Boots.MaxSpeed);
        Boots.SetTrailsActive(false);
        Hero.Transform.Position = From;
        Hero.ActivateFlightMode();
        middle = CameraFrom;
        // The target is the focus point itself, not the hero, so he can fly in from outside the
        // picture without the camera being drawn to him, unless a finger drags him.
        KeepInPicture(dynamicCameraFocusPoint!.Transform, FlightArea, () => middle);
        Boots.SetDestination(Vector3.Zero, forwardTiltMode: true);
        float nextFireworks = 1;
        int side = 1;
        bool isBraking = false;
        for (float elapsed = 0; elapsed < Duration; elapsed += Time.Delta)
        {
            float share = elapsed / Duration;
            float rise = quillory.Easing.Quadratic.InOut(share);
            middle = Vector3.Lerp(CameraFrom, Vector3.Zero, rise);
            // The X of the path is zero, so this is the hero's X times the rise: with him at 2 and
            // the rise at 0.5, the camera is at 1.
            middle.X = float.Lerp(middle.X, Boots.Transform.Position.X, rise);
            // From 29 at the start to 20 after four fifths of the time, 4.2 seconds.
            dynamicCameraFocusPoint.Distance = ShortestDistance + 9 * camInOutAnimCurve.Evaluate(share);
            // The path is eased already; smoothing on top would make the camera lag behind it.
            cameraDemo!.OverrideSmoothingThisFrame(0);
            // Falls with the square of the time left: 1400 degrees at first, 350 at half time,
            // none at the end.
            voltanSpinGimbal!.LocalEulerAngles = new Vector3(0, SpinAmount * (1 - quillory.Easing.Quadratic.Out(share)), 0);
            // Held at zero, so the way flown here doesn't count towards what these activate.
            orderedGameObjectActivators.ForEach(static missions => missions.ResetDistanceAndTimeTravelled());
            // Once Rise has given true it isn't called again, or it would override the finger's
            // lead and order the greeting anew.
            if (!isBraking)
            {
                isBraking = Rise();
            }

            if (elapsed > nextFireworks)
            {
                nextFireworks += 0.4f;
                side = -side;
                // The first burst is on the right after one second, then they change sides every
                // 0.4 seconds.
                ShowFireworks(-side);
            }

            yield return null;
        }

        Hero.Leave(this);
    }

    /// <summary>True as soon as he begins to brake. From then on the child may lead him.</summary>
    private bool Rise()
    {
        if (Vector3.Distance(Boots.Transform.Position, Vector3.Zero) >= BeginsToBrake)
        {
            flightInputHandler!.Enabled = false;
            Hero.LookingController.SetPointOfInterestIndefinitely(new Vector3(0, 10, 0));
            Boots.SetDestination(Vector3.Zero, forwardTiltMode: true);
            return false;
        }

        Hero.LookingController.SetTemporaryObjectOfInterest(cameraDemo!.Transform, 3);
        flightInputHandler!.Enabled = true;
        Hero.FlyToDestination(Vector3.Zero, Greet);
        return true;
    }

    private void Greet()
    {
        Hero.LookingController.SetTemporaryObjectOfInterest(cameraDemo!.Transform, 5);
        // Asked of the hero, as the routines of this activity end when he leaves it, perhaps
        // before the greeting is due.
        Hero.DoAfter(1.5f, () =>
        {
            Hero.WaveAt(cameraDemo.Transform);
            Hero.Say("voltan_heyhey");
        });
    }

    private void ShowFireworks(int side)
    {
        // About where he will be in a third of a second: at a speed of 15, five units higher.
        Vector3 ahead = new(0, Boots.CurrentSpeed * 0.33f, 0);
        Fireworks.ShowAt(Hero.Transform.Position + ahead + new Vector3(side * Rng.Range(1f, 3f), Rng.Range(-3f, 3f), Rng.Range(-5f, 5f)),
            cameraDemo!.Transform.Position);
    }
}
