using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// A small planet that rises from below when the hero comes near. He lands on it, walks about, and flies off again;
/// then it waits close by to be met once more.
/// </summary>
internal partial class PlanetExploreActivity : SpaceActivity
{
    /// <summary>Below the picture it comes out of, with all that grows on it.</summary>
    private const float BelowPicture = 2.8f;

    /// <summary>Higher above the ground he has left it.</summary>
    private const float LeavingHeight = 7;

    /// <summary>
    /// Whom a finger leads so far to the side doesn't have to fly all around it. It has sunk out of the picture by the time he is so far
    /// away that <see cref="OrderedGameObjectActivator"/> puts it away.
    /// </summary>
    private const float LeavingWidth = 18;
    private const float ReturningWidth = 16;
    private const float MeetingRadius = 9;
    private const float MeetsAgainWithin = 10;
    private const float ShadowSize = 1.5f;
    private const float CloseUpDistance = 13;

    /// <summary>Waits for the hero, and for him to be gone.</summary>
    [Required] public AreaTrigger? activityEnterAreaTrigger;

    /// <summary>Its origin lies on the ground, at the top.</summary>
    [Required] public SceneObject? planetSurfaceGO;
    [Required] public Transform? planetCenter;
    public int walkableLayerMask;
    [Required] public SpriteRenderer? shadow;
    public float shadowCutOffHeight = 1.5f;

    /// <summary>As long as one of them is in the picture it doesn't vanish.</summary>
    public List<Transform> visibilityTestRefs = [];
    public float onSurfaceCamDistance = 20;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private float defaultDistance;
    private Color shadowFullColor;
    private Routine? leaving;

    public Transform PlanetCenter => planetCenter!;

    public float PlanetRadius { get; private set; }

    /// <summary>It is there to be seen.</summary>
    public bool IsPlanetActiveInHierarchy => planetSurfaceGO!.ActiveInHierarchy;

    /// <summary>He shows something small.</summary>
    protected bool IsCloseUp { get; set; }

    private float HeroHeight => HeightOf(Hero.Transform.Position);

    private float HerosWayFromTop => MathF.Abs(Hero.Transform.Position.X - PlanetCenter.Position.X);

    /// <summary>Which way is up, seen from the ground below a point.</summary>
    public Vector3 UpAt(Vector3 point) => (point - PlanetCenter.Position).Normalized();

    /// <summary>The point of the ground below.</summary>
    public Vector3 GroundAt(Vector3 point) => PlanetCenter.Position + UpAt(point) * PlanetRadius;

    public override void HandleActivityEnter(Brickling character)
    {
        leaving?.Stop();
        if (!IsPlanetActiveInHierarchy)
        {
            Rise();
        }

        dynamicCameraFocusPoint!.Transform.Position = Hero.Transform.Position;
        KeepInPicture(dynamicCameraFocusPoint.Transform, FlightArea, FindMiddle);
        shadow!.SceneObject.SetActive(true);
        landing = null;
        hasRisen = true;

        // Nothing moves while he stands on something this large.
        EndlessSpaceGenerator.Instance?.Enabled = false;
    }

    public override void HandleActivityExit(Brickling character)
    {
        base.HandleActivityExit(character);
        dynamicCameraFocusPoint!.Distance = defaultDistance;
        shadow!.SceneObject.SetActive(false);
        EndlessSpaceGenerator.Instance?.Enabled = true;
        if (IsOn)
        {
            leaving = StartRoutine(WaitAndVanish());
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        Hero.WaveAtCamera();
        Hero.Say("voltan_yoohoo");
    }

    /// <summary>He came near, or into it from above.</summary>
    public void HandleVoltanEnter()
    {
        if (!HasHero && Hero.CurrentActivity is FreeFlightActivityController)
        {
            Hero.ChangeCurrentActivity(this);
        }
    }

    public void HandleVoltanExit() => Hero.Leave(this);

    protected override void OnWake()
    {
        base.OnWake();
        defaultDistance = dynamicCameraFocusPoint!.Distance;
        PlanetRadius = Vector3.Distance(PlanetCenter.Position, planetSurfaceGO!.Transform.Position);
        shadowFullColor = shadow!.color;
        planetSurfaceGO.SetActive(false);
        shadow.SceneObject.SetActive(false);
        activityEnterAreaTrigger!.SetOtherTransform(Hero.Transform);
    }

    protected override void OnEnable() => WaitForHero();

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!IsDestroyed)
        {
            planetSurfaceGO!.SetActive(false);
        }
    }

    protected override void OnUpdate()
    {
        if (!HasHero)
        {
            if (IsPlanetActiveInHierarchy && HerosWayFromTop < ReturningWidth && HeroHeight < LeavingHeight - 1)
            {
                HandleVoltanEnter();
            }

            return;
        }

        CastShadow(shadow!, Hero.Transform.Position, shadowFullColor);
        if (!Hero.IsInFlightMode)
        {
            hasRisen = false;
            return;
        }

        hasRisen |= HeroHeight > LandingHeight;
        if (Hero.IsDragged)
        {
            FollowLedHero();
        }
        else
        {
            ComeBackOrDown();
        }
    }

    /// <summary>On the ground below something, the paler the higher it is.</summary>
    protected void CastShadow(SpriteRenderer picture, Vector3 caster, Color fullColor)
    {
        Vector3 up = UpAt(caster);
        picture.Transform.SetPositionAndRotation(PlanetCenter.Position + up * (PlanetRadius + 0.03f), Rotations.Look(up));
        picture.Transform.LocalScale = new Vector3(ShadowSize);
        picture.color = fullColor.WithAlpha(fullColor.A * (1 - Math.Clamp(HeightOf(caster) / shadowCutOffHeight, 0, 1)));
    }

    private float HeightOf(Vector3 point) => Vector3.Distance(point, PlanetCenter.Position) - PlanetRadius;

    private void Rise()
    {
        Vector3 hero = Hero.Transform.Position with { Z = 0 };
        float x = activityEnterAreaTrigger!.Transform.Position.X;
        Transform.Position = new Vector3(x, Utils.ScreenBottomPosition(mainCam, hero).Y - BelowPicture, 0);
        planetSurfaceGO!.SetActive(true);
        activityEnterAreaTrigger.Transform.Position = PlanetCenter.Position with { Z = 0 };
        activityEnterAreaTrigger.SetRadius(MathF.Max(PlanetRadius + LeavingHeight, Vector3.Distance(hero, PlanetCenter.Position) + 2));
    }

    private void WaitForHero()
    {
        activityEnterAreaTrigger!.Transform.LocalPosition = Vector3.Zero;
        activityEnterAreaTrigger.SetRadius(MeetingRadius);
        activityEnterAreaTrigger.OverrideTriggerEnteredState(false);
    }

    private IEnumerator WaitAndVanish()
    {
        List<Renderer> looks = planetSurfaceGO!.GetAllInChildren<Renderer>();
        while (visibilityTestRefs.Exists(place => Utils.IsPosVisible(place.Position, Vector2.One, mainCam))
            || looks.Exists(static look => look.Exists() && look.IsSeen))
        {
            yield return null;
        }

        planetSurfaceGO!.SetActive(false);
        Vector3 hero = Hero.Transform.Position with { Z = 0 };
        Transform.Position = hero + ((Transform.Position - hero) with { Z = 0 }).Normalized() * MeetsAgainWithin;
        WaitForHero();
    }

    /// <summary>Hovering he and the ground share the picture; on foot he has it for himself.</summary>
    private Vector3? FindMiddle()
    {
        if (IsCloseUp)
        {
            dynamicCameraFocusPoint!.Distance = CloseUpDistance;
            return Hero.HeadTransform.Position;
        }

        Vector3 place = Hero.Transform.Position;
        Vector3 hero = place + Hero.Transform.Up;
        if (!Hero.IsInFlightMode)
        {
            dynamicCameraFocusPoint!.Distance = onSurfaceCamDistance;
            return hero + new Vector3(0, 1.2f, -hero.Z * 0.5f);
        }

        (place, hero) = (place - Boots.Bobbing, hero - Boots.Bobbing);
        float height = HeightOf(place);
        dynamicCameraFocusPoint!.Distance = defaultDistance + Math.Clamp(Utils.RemapValue(height, 3.5f, 6.5f, 0, 5), 0, 5);

        // Whoever leaves takes the picture with him.
        return Vector3.Lerp(GroundAt(place) + Vector3.UnitY, hero, Math.Clamp(height / 9, 0.5f, 1)) with { Z = 0 };
    }
}
