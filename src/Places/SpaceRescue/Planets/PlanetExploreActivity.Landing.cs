using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <content>How the hero comes down, goes about on the ground, and flies off again.</content>
internal partial class PlanetExploreActivity
{
    protected const float MinRunningDistance = 5;

    /// <summary>Hovering lower than this he comes down by himself.</summary>
    private const float LandingHeight = 2.2f;
    private const float HighestHover = 4;
    private const float TakeOff = 3;

    private bool hasRisen;

    /// <summary>On his way down, until something newer comes.</summary>
    private Order? landing;

    private bool IsLanding => landing is { IsCurrent: true };

    /// <summary>He takes off, and rises with each tap, until he has left it.</summary>
    public override void HandleHeroTap(Brickling character)
    {
        Log.Info($"{SceneObject.Name}: HandleHeroTap({character.SceneObject.Name})");

        // Nearer to the child the ground is lower than in the planet's middle, where he flies.
        Vector3 place = Hero.Transform.Position with { Z = 0 };
        Hero.FlyToDestination(GroundAt(place) + UpAt(place) * (HeroHeight + TakeOff), forwardTiltMode: true);
    }

    /// <summary>Where the finger came down he lands, or goes.</summary>
    public void PlanetSurfacePointerDown(PointerData data)
    {
        if (Hero.IsDragged || data.PressHit is not { Exists: true } hit)
        {
            return;
        }

        // Whoever has him keeps him.
        HandleVoltanEnter();
        if (!HasHero)
        {
            return;
        }

        if (Hero.IsInFlightMode)
        {
            LandVoltanOnPlanetSurface(hit.Point);
        }
        else if (!Hero.IsInAir)
        {
            WalkTo(hit.Point);
        }
    }

    /// <summary>He follows a finger over the ground.</summary>
    public void PlanetSurfaceDragUpdate(PointerData data)
    {
        if (!Hero.IsDragged && !Hero.IsInFlightMode && !Hero.IsInAir
            && Stage.Get<PhysicsWorld>().Raycast(mainCam.ScreenRay(data.Position), out Hit hit, 100, walkableLayerMask))
        {
            WalkTo(hit.Point);
        }
    }

    public void LandVoltanOnPlanetSurface(Vector3 targetPos)
    {
        Vector3 above = GroundAt(targetPos) + UpAt(targetPos) * 2;
        Vector3 way = Hero.Transform.Position - above;
        Vector3 approach = above + way.Normalized() * MathF.Min(2, way.Length());
        Hero.FlyToDestination(approach with { Z = above.Z }, () =>
        {
            if (Stage.Get<NavigationWorld>().TryFindNearest(Hero.Transform.Position, 100, out Vector3 ground))
            {
                Hero.DeactivateFlightMode();
                Hero.JumpTo(ground, () => Land(ground));
            }
        });
        landing = Hero.CurrentOrder;
    }

    /// <summary>Let go in the air he flies, and may land again.</summary>
    public void VoltanDragEnd() => landing = null;

    protected void WalkTo(Vector3 point, Action? callback = null) =>
        Hero.GoToDestination(point, callback ?? (() => Hero.TurnTo(mainCam.Transform.Position)), MinRunningDistance);

    /// <summary>A finger leads him away, or down to the ground, where it loses him.</summary>
    private void FollowLedHero()
    {
        if (HerosWayFromTop > LeavingWidth)
        {
            Hero.Leave(this);
        }
        else if (hasRisen && HeroHeight < LandingHeight && HeightOf(Boots.DestinationPos) < LandingHeight)
        {
            Hero.LoseFinger();
            ComeDown();
        }
    }

    /// <summary>In the planet's middle, or he would get nearer to the child, or behind the horizon, each time.</summary>
    private void ComeDown() => LandVoltanOnPlanetSurface(Hero.Transform.Position with { Z = 0 });

    private void ComeBackOrDown()
    {
        // Low as well is who has only begun to rise.
        if (!IsLanding && HeroHeight < LandingHeight && HeightOf(Boots.DestinationPos) < LandingHeight)
        {
            ComeDown();
        }

        if (!Utils.IsPosVisible(Boots.DestinationPos, Vector2.One, mainCam) && !Utils.IsPosVisible(Boots.Transform.Position, Vector2.One, mainCam))
        {
            Boots.SetDestination(planetSurfaceGO!.Transform.Position + new Vector3(0, HighestHover, 0), forwardTiltMode: false);
        }
    }

    private void Land(Vector3 ground)
    {
        VisualEffects.Instance?.DoDustExplosion(ground, 6, 0.5f);
        Hero.Transform.Fire("land_on_planet");
        Hero.SetSteeringDirection(Hero.Transform.Forward);
        Hero.Land();
        Hero.AlignWithSurfaceNormal(UpAt(ground));
        WalkTo(Hero.Transform.Position);
    }
}
