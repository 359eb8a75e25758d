/*
 * Supplies a stall with things that a seller makes by hand. StallSeller does the waving, looking
 * and serving, and this class decides when: GetReady waits until the seller isn't waving, BringOut
 * plays the serving move, and Invite turns the seller to the child. Customers who come and
 * customers who have been served get the same greeting.
 */
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Stalls;

/// <summary>Somebody who prepares each thing by hand, and waves at all who come and go.</summary>
public sealed class StallVendorActivity : StallItemSource
{
    [Required] public MonoActor? seller;

    /// <summary>Who waves doesn't serve.</summary>
    public Trait? waveTrait;
    public SimpleBehavioursActivactor sellerBehaviours = new();
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor serveBehaviourDescriptor = Can.Do("Serve");
    public BehaviourEmission? pickUpBehaviourEmission = Moments.Grab;
    public BehaviourEmission? endedBehaviourEmission = Moments.Release;

    private StallSeller vendor = null!;

    protected override void OnStart()
    {
        TakeIn(seller!).Activate(sellerBehaviours);
        // GetReady, BringOut and Invite all use vendor, so it has to exist before the base class
        // starts.
        vendor = new StallSeller(seller!, waveBehaviourDescriptor, MainCamera.Transform, this);
        base.OnStart();
        Patrons.GainedPatrons.Merge(Service.ServedPatrons).Subscribe(patron =>
        {
            vendor.Wave();
            vendor.LookAt(patron);
        }).AddTo(this);
    }

    protected override Observable<Unit> GetReady() => vendor.WhenNotWaving(waveTrait);

    protected override Observable<Unit> BringOut(IActor item) =>
        vendor.Serve(item, this,
            new StallService(serveBehaviourDescriptor, holdBehaviourDescriptor, pickUpBehaviourEmission, endedBehaviourEmission));

    protected override void Invite()
    {
        vendor.Wave();
        vendor.LookAtChild();
    }
}
