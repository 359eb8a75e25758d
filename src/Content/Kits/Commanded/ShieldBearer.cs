using Bravonauts.Content.Animation;
using quillory.prototyping;

namespace Bravonauts.Content.Kits;

/// <summary>Shows the hero's shield where it is: on his back or on his arm, and on neither while it flies.</summary>
internal sealed class ShieldBearer : Component
{
    private const int BodyLayer = 1;

    [Required] public SceneObject? onArm;
    [Required] public SceneObject? onBack;

    private Starbrave hero = null!;

    protected override void OnWake() => hero = Get<Starbrave>()!;

    protected override void OnLateUpdate()
    {
        bool isCaughtNow = hero.Animator.GetBool(ShieldTricks.Catch.Start);
        bool isOnArm = isCaughtNow || IsOnArm(hero.Animator.NextState(BodyLayer) ?? hero.Animator.CurrentState(BodyLayer));
        onArm!.SetActive(isOnArm);
        onBack!.SetActive(hero.HasShield && !isOnArm && !hero.FlyingShield.SceneObject.ActiveSelf);
    }

    /// <summary>It changes places when his hand is where it has to be.</summary>
    private bool IsOnArm(StateInfo state) =>
        Is(state, ShieldTricks.TakeOut) ? state.NormalizedTime >= ShieldTricks.TakeOut.When(ShieldTricks.Grip)
        : Is(state, ShieldTricks.PutAway) ? state.NormalizedTime < ShieldTricks.PutAway.When(ShieldTricks.Grip)
        : Is(state, ShieldTricks.Fling) ? !hero.FlyingShield.SceneObject.ActiveSelf
        : Is(state, ShieldTricks.Catch) ? state.NormalizedTime < ShieldTricks.Catch.When(ShieldTricks.Grip)
        : hero.IsHoldingShield;

    private static bool Is(StateInfo state, Move move) => state.Name == move.Clip.Name;
}
