using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The spouts of cans. Each is made when its can first pours, and forgotten when the can is gone.</summary>
internal sealed class WateringCans(IWaterStreamService waterStreams, Component owner)
{
    public const string Spout = "spout";

    private readonly Dictionary<IActor, WaterStreamSource> sources = [];

    /// <summary>What somebody has in the first hand that holds a can.</summary>
    public static IActor? HeldBy(IActor actor, Trait canTrait) => actor.GetActorComponent<INewInventoryComponent>()?.HeldActorCollection.Values
        .Select(static held => held.Value).FirstOrDefault(held => held?.HasNow(canTrait) == true);

    public WaterStreamSource SourceOf(IActor can)
    {
        if (!sources.TryGetValue(can, out WaterStreamSource? source))
        {
            IAnchoringComponent anchoring = can.GetActorComponent<IAnchoringComponent>()!;
            sources.Add(can, source = new WaterStreamSource(() => (anchoring.GetPosition(Spout), anchoring.GetRotation(Spout))));
            can.OnDestroyed.Take(1).Subscribe(_ =>
            {
                sources.Remove(can);
                waterStreams.UnregisterWaterStreamSource(source);
            }).AddTo(owner);
        }

        return source;
    }

    /// <summary>Lets it run until somebody stops listening or the behaviour is over.</summary>
    public Observable<Unit> Pour(IActor can, Observable<Unit> behaviour) => Cold.Defer(() =>
    {
        WaterStreamSource source = SourceOf(can);
        waterStreams.ActivateWaterStream(source);
        return behaviour.Do(onDispose: () => waterStreams.DeactivateWaterStream(source));
    });
}
