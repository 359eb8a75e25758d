using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Beside a <see cref="quillory.bulkavalorix.castingSystem.NewFloatWithPropsActivity"/>: civilians whom something carries up let go of it
/// after a while, and it drifts off. Heroes float for as long as they like.
/// </summary>
public sealed class CiviliansLetGoActivity : BusyActivity
{
    public Trait? civilianTrait = Traits.Civilian;

    /// <summary>Marks what carries them.</summary>
    public Trait? carrierTrait = Traits.Balloon;

    /// <summary>In seconds.</summary>
    public RandomValueDefinition randomCivilianDropTime = new() { value = 7, plus = 3, minus = 3 };
    public BehaviourDescriptor driftBehaviourDescriptor = Can.Do("FloatAway");

    protected override void OnStart() => Get<IComposableActivity>()!.WhileGiven(this, actor => actor.Has(civilianTrait)
        ? After.Seconds(randomCivilianDropTime.GetRandomValue()).Subscribe(_ => LetGo(actor))
        : Disposable.Empty);

    private void LetGo(IActor actor)
    {
        foreach (IActor carrier in actor.Held().Where(held => held.Has(carrierTrait)).ToArray())
        {
            Borrow(carrier, UrgencyLevel.High)?.Activate(driftBehaviourDescriptor);
        }
    }
}
