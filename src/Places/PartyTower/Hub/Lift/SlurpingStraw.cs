/*
 * Shrinks the lemonade's height to 0.72 on a touch and lets it spring back to 1, 0.9 seconds each
 * way.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A touch on the straw slurps: the lemonade sinks for a moment.</summary>
public sealed class SlurpingStraw : Component
{
    private const float SecondsOfSip = 0.9f;
    private const float Sip = 0.72f;

    [Required] public Transform? lemonade;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Slurp()).AddTo(this);

    private void Slurp()
    {
        // Ends a sip still under way, or two sequences would pull at the same height. The new one
        // sets out from where the old one stopped.
        lemonade!.KillTweens();
        new TweenSequence().Append(lemonade!.ScaleYTo(Sip, SecondsOfSip).Ease(Ease.InOutSine))
            .Append(lemonade!.ScaleYTo(1, SecondsOfSip).Ease(Ease.OutElastic)).Target(lemonade!);
    }
}
