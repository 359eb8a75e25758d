using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Menus;

public interface ICurtainController
{
    /// <summary>Answers once when the curtains count as open: at once if asked so, though they move all the same.</summary>
    Observable<Unit> Open(bool instantaneos);

    /// <inheritdoc cref="Open"/>
    Observable<Unit> Close(bool instantaneos);
}

/// <summary>A pair of theatre curtains.</summary>
public sealed class CurtainController : SceneTransitionStrategy, ICurtainController
{
    private const float MoveSeconds = 1.5f;

    [Required] public Animator? animator;

    /// <summary>The event that sounds when they close.</summary>
    public string audioClip = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    public Observable<Unit> Open(bool instantaneos) => Move("CurtainOpen", instantaneos);

    public Observable<Unit> Close(bool instantaneos)
    {
        if (audioClip.Length > 0)
        {
            audioService.TriggerCustomEvent(audioClip, Transform);
        }

        return Move("CurtainClose", instantaneos);
    }

    public override void ShowTransitionOverlay(bool forceInstant) => Close(forceInstant);

    public override void HideTransitionOverlay(bool forceInstant) => Open(forceInstant);

    public override void DoSceneTransition() => Open(false);

    private Observable<Unit> Move(string state, bool instantaneos)
    {
        animator!.Enabled = true;
        animator.Play(state);
        return instantaneos ? Observable.Return(Unit.Default) : After.Seconds(MoveSeconds);
    }
}
