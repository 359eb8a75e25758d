/*
 * Moves props on and off the pegs of an object in the name of its activity. A suggested pegging
 * passes the peg's, the activity's and finally the present owner's consent before Hold puts the
 * prop on the peg and reports it on the held subject. That subject feeds the unpegging stream,
 * through which DoneWithProp lets props go again. RequestProp covers the other way out, a direct
 * request from another owner.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Lets an object that is no actor hold props on its pegs, as far as its activity agrees.</summary>
public sealed class NonActorPropHandler : Component, IPropOwner
{
    /// <summary>Carries the activity.</summary>
    [Required] public SceneObject? activity;

    /// <summary>A prop carries them while it is held here.</summary>
    public List<Trait> traits = [];

    [Inject]
    private readonly IPropService propService = null!;

    private IActivity ownerActivity = null!;
    private SnapPegCollection snapPegCollection = null!;

    public HoldPropResponse RequestProp(IProp prop, ISnapPeg? snapPeg, IPropOwner newOwner, bool urgent)
    {
        // Only owners of the same activity get the prop. DragPropOwner names no activity, so a
        // drag cannot take it by asking here; the prop must first be freed through the unpegging
        // stream.
        bool isOurs = newOwner.GetOwningActivity() == ownerActivity;
        if (isOurs && snapPegCollection.snapPegs.Find(peg => peg.PeggedProps.Value == prop) is { } holding)
        {
            // The prop service records the new owner after this yes. Freeing the prop here would
            // also send it to the base owner, which would lay it to rest at the end of the frame.
            DoneWithProp(prop, holding, free: false);
        }

        return new HoldPropResponse(isOurs, prop);
    }

    public IActivity GetOwningActivity() => ownerActivity;

    public IReadOnlyList<ISnapPeg> GetSnapPegsOfType(PegType pegType) => snapPegCollection.GetSnapPegsOfType(pegType);

    public void DoneWithProp(IProp prop, ISnapPeg snapPeg, bool free)
    {
        snapPeg.UnpegProp();
        prop.RemoveTraits(traits);

        if (free)
        {
            propService.Free(prop, this);
        }
    }

    protected override void OnWake()
    {
        ownerActivity = activity!.Get<IActivity>()!;
        snapPegCollection = Get<SnapPegCollection>()!;
    }

    protected override void OnStart()
    {
        var held = new Subject<(IProp, string, ISnapPeg)>();
        // This subscription comes first because a Subject does not replay: a prop held before it
        // would not reach the unpegging stream.
        snapPegCollection.PropToBeUnpeggedStream(held)
            .Where(unpegged => ownerActivity.CanNonActorReleaseProp(unpegged.Prop, unpegged.SnapPeg, true))
            .Subscribe(unpegged => DoneWithProp(unpegged.Prop, unpegged.SnapPeg, free: true))
            .AddTo(this);
        // TryNewOwner must stay the last filter, since a yes has already ended the former owner's
        // hold.
        snapPegCollection.SuggestedPropPeggingStream()
            .Where(suggestion => suggestion.SnapPeg.IsEmpty() && suggestion.SnapPeg.AllowsProps())
            .Where(suggestion => ownerActivity.CanNonActorHoldProp(suggestion.Prop, suggestion.SnapPeg, suggestion.IsManual))
            .Where(suggestion => propService.TryNewOwner(suggestion.Prop, suggestion.SnapPeg, this, urgent: true).Result)
            .Subscribe(suggestion => Hold(suggestion, held))
            .AddTo(this);
    }

    private void Hold(SuggestedPropPegging suggestion, Subject<(IProp, string, ISnapPeg)> held)
    {
        (IProp prop, string anchor, ISnapPeg peg, _) = suggestion;
        prop.AddTraits(traits);

        peg.PegProp(prop, anchor, matchRotation: true);
        // The watch ends when the peg holds something else. Without that, the later destruction of
        // this prop would unpeg whatever hangs there by then.
        prop.Destroyed.Until(peg.PeggedProps.Skip(1).Where(now => now != prop))
            .Subscribe(_ => DoneWithProp(prop, peg, free: false))
            .AddTo(this);
        held.OnNext((prop, anchor, peg));
    }
}
