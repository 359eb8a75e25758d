using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>Shows a hero's shield where it is: on his back or on his arm, and on neither while it flies.</summary>
public sealed class ShieldBearer : Component
{
    private const int BodyLayer = 1;

    [Required] public SceneObject? onArm;
    [Required] public SceneObject? onBack;

    private IShieldBearer hero = null!;

    /// <summary>From the beginning of a throw until the shield leaves the hand.</summary>
    public static float SecondsToRelease => ShieldTricks.Fling.When("release") * ShieldTricks.Fling.Clip.Length;

    /// <summary>Gives a template its shield.</summary>
    /// <returns>The one that flies, and where on the arm it starts.</returns>
    public static (SceneObject Flying, SceneObject OnArm) AddTo(SceneObject made, Doll doll)
    {
        Model shield = ShieldStand.Shield(new RideColors(Bright.Sun, Bright.Cream, Bright.Teal));
        SceneObject flying = shield.Make(made.Transform);
        SceneObject onArm = shield.Make(PuppetBody.Spot(doll.Bones[Skeleton.HandRight], "Shield", new Vector3(0.1f, 0, 0.06f)), turn: -90);
        SceneObject onBack = shield.Make(PuppetBody.Spot(doll.Bones[Skeleton.Chest], "Shield on back", new Vector3(0, 0.12f, -0.42f)));
        made.Add<ShieldBearer>(it => (it.onArm, it.onBack) = (onArm, onBack));
        return (flying, onArm);
    }

    protected override void OnWake() => hero = Get<IShieldBearer>()!;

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
