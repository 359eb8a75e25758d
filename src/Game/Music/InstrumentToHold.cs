using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Music;

/// <summary>Something to play on: it rests on a peg until a musician takes it into a hand.</summary>
[Authored]
public sealed class InstrumentToHold
{
    private const float ShakeSeconds = 0.5f;
    private const float ShakeDegrees = 45;

    /// <summary>What shakes to invite the child.</summary>
    [Required] public SceneObject? propObject;
    [Required] public MonoActor? propActor;

    /// <summary>The slot for it.</summary>
    [Required] public Trait? targetHoldId;
    [Required] public MonoSnapPeg? idlePeg;

    public void PutBack() => idlePeg!.PegActor(propActor!, "base", matchRotation: true);

    public void GiveTo(IActor musician, IActivity activity)
    {
        propObject!.Transform.CompleteTweens();
        idlePeg!.UnpegActor();
        if (musician.GetActorComponent<INewInventoryComponent>()
            ?.HoldActor(new HoldActorData(propActor!, targetHoldId!, "hold", MatchRotation: true), activity).Result != true)
        {
            PutBack();
        }
    }

    public void TakeFrom(IActor musician, IActivity activity)
    {
        musician.GetActorComponent<INewInventoryComponent>()?.RemoveActor(propActor!, activity, free: false);
        PutBack();
    }

    public void Shake()
    {
        propObject!.Transform.CompleteTweens();
        propObject.Transform.ShakeRotation(new Vector3(ShakeDegrees), ShakeSeconds, vibrato: 15, randomness: 45);
    }
}
