using R3;

namespace Bravonauts.Places.Park;

/// <summary>A balloon that nobody holds sails away, and the stall has room for the next one. The source beside it says which ones are free.</summary>
internal sealed class LooseBalloons : Activity
{
    private const float SecondsToCatchIt = 2.5f;

    private static readonly BehaviourDescriptor FloatAway = Can.Do("FloatAway");

    protected override void OnStart() => Get<IActorSource>()!.WhileGiven(this, balloon =>
        After.Seconds(SecondsToCatchIt).Subscribe(_ => Borrow(balloon)?.Activate(FloatAway)));
}
