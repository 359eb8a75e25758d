using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Draws a flyer in wherever it comes near, carries it through all that is left of the tunnel, and throws it out at the end.</summary>
public sealed class WindTunnelActivityAction : WindActivityAction
{
    private const float SecondsToFade = 0.5f;

    /// <summary>The sections lie below it, from the entrance to the exit.</summary>
    [Required] public Transform? windTunnelSectionParent;

    /// <inheritdoc cref="windTunnelSectionParent"/>
    [Required] public List<WindTunnelSection> windTunnelSections = [];

    /// <summary>Units a second.</summary>
    public float speed;

    /// <summary>How far beyond its last point it lets go.</summary>
    public float ejectionDistance = 5;
    public Ease movementEase = Ease.OutQuad;

    /// <summary>The flyer looks at the exit all the time.</summary>
    public bool onlyApplyFinalPoint;
    public string windTunnelSoundGroup = "sfx_Zbv_phpt_balloonhunt_wind_tunnel_travel_loop";
    public string enterWindTunnelSoundGroup = "sfx_Zbv_phpt_balloonhunt_wind_tunnel_entry";
    public string exitWindTunnelSoundGroup = "sfx_Zbv_phpt_balloonhunt_wind_tunnel_exit";
    public string enterWindTunnelVOSoundGroup = "vo_Zbv_hummera_wind_tunnel_enter";
    public string exitWindTunnelVOSoundGroup = "vo_Zbv_hummera_ejected";

    /// <summary>In place of the two lines above: whoever flies here says it in its own voice.</summary>
    public SoundId? enterWindTunnelSoundId;
    public SoundId? exitWindTunnelSoundId;

    /// <summary>Moves the sections' pictures.</summary>
    public TextureScroller? scroller;

    /// <summary>Whoever comes to any of the sections.</summary>
    [Required] public OrActorSourceDecorator? orActorSource;

    /// <summary>From the tunnel's own place, so that the way goes along when the sky jumps.</summary>
    private readonly List<Vector3> pathPointsList = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    public void PopulateTunnelSections() => windTunnelSections =
        [.. windTunnelSectionParent!.Children.Select(static part => part.SceneObject.Get<WindTunnelSection>()).OfType<WindTunnelSection>()];

    public void PopulateActorSourceDecorator() =>
        orActorSource!.sources = [.. windTunnelSections.Select(static section => section.ActorSourceComponent!)];

    protected override void AfterStart()
    {
        foreach (WindTunnelSection section in windTunnelSections)
        {
            if (section.TextureRenderer is { } picture)
            {
                scroller?.Add(picture);
            }

            pathPointsList.AddRange(section.PathPoints().Select(Transform.ToLocalPoint));
        }

        if (pathPointsList is [.., var before, var last])
        {
            pathPointsList.Add(last + (last - before).Normalized() * ejectionDistance);
        }

        base.AfterStart();
    }

    protected override Observable<Unit> Carry(IActor actor) => Cold.Defer(() =>
    {
        audioService.FadeSoundGroupToVolume(windTunnelSoundGroup, 1, 0.2f);
        Say(actor, enterWindTunnelSoundId, enterWindTunnelVOSoundGroup);
        audioService.PlaySoundGroup(enterWindTunnelSoundGroup, Transform.Position);
        audioService.PlaySoundGroup(windTunnelSoundGroup, Transform.Position);
        TakeAlong(actor);
        Vector3[] way = [.. pathPointsList.Skip(WindPaths.FindClosestPathIndex(pathPointsList, PlaceOf(actor), forgetFinalPoint: true) + 1)];
        if (way.Length == 0)
        {
            return Observable.Return(Unit.Default);
        }

        Steer(actor, () => Transform.ToWorldPoint(Ahead(way, actor)), headFirst: true);
        return AnchoringOf(actor)
            .MoveAnchorOnPathLocal(way, speed, movementEase, speedBased: true, "default", PathType.CatmullRom, lookAhead: false, 0,
                stableZLookAhead: false).Take(1);
    });

    protected override void OnActorReleased(IActor actor)
    {
        audioService.PlaySoundGroup(exitWindTunnelSoundGroup, Transform.Position);
        Say(actor, exitWindTunnelSoundId, exitWindTunnelVOSoundGroup);
        audioService.FadeSoundGroupToVolume(windTunnelSoundGroup, 0, SecondsToFade);
        After.Seconds(SecondsToFade).Subscribe(_ => audioService.StopSoundGroup(windTunnelSoundGroup)).AddTo(this);
    }

    private static void Say(IActor actor, SoundId? own, string group)
    {
        ISoundComponent? voice = actor.GetActorComponent<ISoundComponent>();
        if (own != null)
        {
            voice?.PlaySoundOnSelf(own);
        }
        else
        {
            voice?.PlaySoundGroup(group, null, follow: true);
        }
    }

    private Vector3 PlaceOf(IActor actor) => Transform.ToLocalPoint(actor.Place("default"));

    private Vector3 Ahead(Vector3[] way, IActor actor) =>
        onlyApplyFinalPoint ? way[^1] : way[Math.Min(WindPaths.FindClosestPathIndex(way, PlaceOf(actor)) + 1, way.Length - 1)];
}
