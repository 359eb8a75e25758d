using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Whenever nobody else needs the hero: he flies after the finger, blasts what comes near, and shows his tricks.</summary>
internal sealed class FreeFlightActivityController : SpaceActivity
{
    private const float FlightOnTap = 15;
    private const float FlightOfHisOwn = 40;
    private const float StepBackAtFullSpeed = 5;
    private const float SecondsToFollow = 0.3f;

    private const float SecondsToFirstShow = 3;
    private const float SecondsOfGreeting = 1.6f;
    private const float SecondsOfShow = 5;

    private float defaultDistance;
    private Routine? showing;
    private Vector3 middleOfShow;
    private Vector3 wayAhead;
    private Vector3 changeOfWay;
    private int timesLeftAlone;

    private Vector3 SteadyPlace => Boots.Transform.Position - Boots.Bobbing;

    public override void HandleActivityEnter(Brickling character)
    {
        Hero.ActivateFlightMode();
        (wayAhead, changeOfWay) = (Vector3.Zero, Vector3.Zero);
        KeepInPicture(Hero.Transform, FlightArea, LookAhead);
        if (Hero.LastTimeOfLead < 0)
        {
            showing = StartRoutine(ShowHowToLead(SecondsToFirstShow));
        }
    }

    public override void HandleActivityExit(Brickling character)
    {
        base.HandleActivityExit(character);
        showing?.Stop();
        dynamicCameraFocusPoint!.Distance = defaultDistance;
    }

    public override void HandleHeroTap(Brickling character)
    {
        Log.Info($"{SceneObject.Name}: HandleHeroTap({character.SceneObject.Name})");
        showing?.Stop();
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
        showing?.Stop();
        showing = StartRoutine(ShowHowToLead(SecondsOfGreeting));
    }

    /// <summary>Nobody waits for anything here: every other time he flies on, and may meet somebody.</summary>
    public override void HandleHeroLeftAlone()
    {
        if (timesLeftAlone++ % 2 == 0)
        {
            base.HandleHeroLeftAlone();
        }
        else
        {
            Hero.FlyRandomDirection(FlightOfHisOwn);
        }
    }

    public override void Warp(Vector3 shift)
    {
        base.Warp(shift);
        middleOfShow += shift;
    }

    protected override void OnWake()
    {
        base.OnWake();
        defaultDistance = dynamicCameraFocusPoint!.Distance;
    }

    /// <summary>A star goes round in a figure of eight, and he after it, as he would after a finger.</summary>
    private IEnumerator ShowHowToLead(float wait)
    {
        float begin = Time.Now;
        yield return Wait.Seconds(wait);

        middleOfShow = Hero.Transform.Position with { Z = 0 };
        try
        {
            for (float elapsed = 0; elapsed < SecondsOfShow && Hero.LastTimeOfLead < begin; elapsed += Time.Delta)
            {
                // It is always a little ahead of him.
                float angle = 0.6f + elapsed / SecondsOfShow * MathF.Tau;
                Vector3 star = middleOfShow + new Vector3(-5 * MathF.Sin(angle), 1.8f * MathF.Sin(2 * angle), 0);
                Hero.ResetIdleTimeOut();
                Hero.guidingStar!.LeadTo(star);
                Boots.SetDestination(star, forwardTiltMode: true);
                yield return null;
            }
        }
        finally
        {
            if (!Hero.IsDragged)
            {
                Boots.SetDestination(Boots.DestinationPos, forwardTiltMode: false);
            }
        }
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
