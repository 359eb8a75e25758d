namespace Bravonauts.Places.BuildingSite;

/// <summary>Lets somebody carry a module, and all that stands on it, over the head.</summary>
internal static class Carrying
{
    public static readonly PegType OverHead = new() { Name = "Over the head" };

    /// <summary>Needs the hands for something else. What the child has built on it stays on it.</summary>
    public static void PutDownModules(this IActor holder)
    {
        if (holder.GetActorComponent<IActorPropHandler>() is not { } hands)
        {
            return;
        }

        foreach (ISnapPeg peg in hands.AllPegs)
        {
            if (peg.PeggedProps.Value is { } prop && prop.GetPropComponent<PropBuildingModuleComponent>()?.buildingModule is { } module
                && hands.RemoveProp(prop, freeProp: true))
            {
                module.HopTo(holder.Place());
            }
        }
    }

    public static void LearnToCarry(this MonoActor actor)
    {
        SceneObject figure = actor.SceneObject;
        Transform head = figure.GetAllInChildren<Transform>().First(static part => part.SceneObject.Name == Skeleton.Head);
        float top = figure.Get<AnchoringComponent>()!.positions["drag"].pegTransform!.LocalPosition.Y;

        // Turned as those who carry are, so that the house looks at the child.
        SceneObject hands = new("Over the head", figure.Transform, new Vector3(0, top * 1.06f, 0));
        hands.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        MonoSnapPeg peg = hands.Add<MonoSnapPeg>(it =>
        {
            (it.pegType, it.allowsActors) = (OverHead, false);
            it.snapMagnets.AddRange([head, new SceneObject("Chest", figure.Transform, new Vector3(0, top * 0.4f, 0)).Transform]);
        });
        figure.Add<SnapPegCollection>(pegs => pegs.snapPegs.Add(peg));
        figure.Add<ActorPropHandler>(it =>
            it.pegToSlotMappings.Add(new ActorPropHandler.PegToSlotMapping
            {
                snapPeg = peg,
                slot = ActorPropSlot.TwoHand,
                holdTrait = Traits.HoldingPlinth
            }));
    }
}
