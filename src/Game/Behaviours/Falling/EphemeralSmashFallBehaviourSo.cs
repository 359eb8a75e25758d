using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Comes down so hard that the picture shakes. Who stands on the ground falls as soon as it has left it.</summary>
public sealed class EphemeralSmashFallBehaviourSo : GroundFallSo<EphemeralSmashFallBehaviour, EphemeralSmashFallBehaviourSo>
{
    public string impactSoundGroup = "";
    public ParticleSystem? impactParticles;

    /// <summary>Also when the child doesn't see the one who lands.</summary>
    public bool cameraShakeOffScreen = true;

    /// <summary>Happens each time that it strikes the ground.</summary>
    public SceneEvent? landedSceneEvent;
}

public sealed class EphemeralSmashFallBehaviour(IActor actor, EphemeralSmashFallBehaviourSo settings)
    : GroundFallBehaviour<EphemeralSmashFallBehaviour, EphemeralSmashFallBehaviourSo>(actor, settings)
{
    [Inject(Optional = true)]
    private readonly ICameraShaker? cameraShaker;

    [Inject(Optional = true)]
    private readonly ISceneEventsController? sceneEventsController;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override float FarthestGround => 200;

    protected override Observable<(bool IsGrounded, Hit Ground)> Begins(Observable<(bool IsGrounded, Hit Ground)> reports) =>
        reports.Where(static report => !report.IsGrounded);

    protected override void OnTouchDown()
    {
        Vector3 place = Anchoring.GetPosition("default");
        Settings.impactParticles?.Burst(place, Quaternion.Identity);
        if (Settings.cameraShakeOffScreen || mainCamera.Sees(place))
        {
            cameraShaker.Thump();
        }

        audioService.PlaySoundGroup(Settings.impactSoundGroup, place);
        if (Settings.landedSceneEvent != null)
        {
            sceneEventsController?.OneShot(Settings.landedSceneEvent);
        }
    }
}

internal static class Thumps
{
    /// <summary>As somebody heavy comes down.</summary>
    public static void Thump(this ICameraShaker? shaker) => shaker?.ShakeCamera(0.8f, 0.85f, fadeOut: true, Ease.OutQuad);
}
