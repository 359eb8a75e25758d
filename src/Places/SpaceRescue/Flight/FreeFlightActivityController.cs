using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Whenever nobody else needs the hero: he flies after the finger, blasts what comes near, and shows his tricks.</summary>
internal sealed class FreeFlightActivityController : SpaceActivity
{
    private const float FlightOnTap = 15;
    private const float StepBackAtFullSpeed = 5;
    private const float SecondsToFollow = 0.3f;

    private float defaultDistance;
    private Vector3 wayAhead;
    private Vector3 changeOfWay;

    private Vector3 SteadyPlace => Boots.Transform.Position - Boots.Bobbing;

    public override void HandleActivityEnter(Brickling character)
    {
        Hero.ActivateFlightMode();
        (wayAhead, changeOfWay) = (Vector3.Zero, Vector3.Zero);
        KeepInPicture(Hero.Transform, FlightArea, LookAhead);
    }

    public override void HandleActivityExit(Brickling character)
    {
        base.HandleActivityExit(character);
        dynamicCameraFocusPoint!.Distance = defaultDistance;
    }

    public override void HandleHeroTap(Brickling character)
    {
        Log.Info($"{SceneObject.Name}: HandleHeroTap({character.SceneObject.Name})");
        if (EndlessSpaceGenerator.Instance!.TryGetClosestLooseAsteroidOnScreen(Boots.Transform.Position, out Asteroid? asteroid))
        {
            Hero.ShootHomingProjectile(asteroid.Transform);
        }
        else if (Rng.Range(0, 3) != 0)
        {
            Hero.FlyRandomDirection(FlightOnTap);
        }
        else
        {
            Rng.Pick<Action>([Hero.DoBackflip, Hero.DoTwist, Hero.PunchUpFirework])();
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        Log.Info($"{SceneObject.Name}: HandleHeroTimeOut({character.SceneObject.Name})");
        Hero.WaveAtCamera();
        Hero.Say("voltan_yoohoo");
    }

    protected override void OnWake()
    {
        base.OnWake();
        defaultDistance = dynamicCameraFocusPoint!.Distance;
    }

    /// <summary>The faster he flies, the more one sees of where he is going.</summary>
    private Vector3? LookAhead()
    {
        float share = Boots.CurrentSpeed / Boots.MaxSpeed;
        dynamicCameraFocusPoint!.Distance = defaultDistance + share * StepBackAtFullSpeed;
        cameraDemo!.OverrideSmoothingThisFrame(SecondsToFollow);

        // The next finger may be at the other side at once, and would throw the picture there.
        Vector3 wanted = (Boots.DestinationPos - SteadyPlace) * Math.Clamp(share, 0, 1);
        wayAhead = SmoothDamp.Vector(wayAhead, wanted, ref changeOfWay, SecondsToFollow);
        return SteadyPlace + wayAhead;
    }
}
