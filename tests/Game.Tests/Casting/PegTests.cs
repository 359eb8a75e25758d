/*
 * Checks when a snap peg catches and lets go of things, and how actors are seated, pulled off and
 * held in slots. The first tests call the peg directly; the attempt test goes through
 * ISnapPegService, where an activity has to accept what is suggested; the last one puts a HoldSlot
 * on top of two pegs. Seats come from AddSeat with a trait of their own, which an actor has while
 * it is pegged.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Casting;

public sealed class PegTests : CastingTest
{
    // The radius is 0.085 × 1080 = 91.8 pixels.
    [Theory]
    [InlineData(80, -1, 0, true, false)]
    [InlineData(80, 1, 0, false, false)]
    [InlineData(80, 0, 1, false, false)]
    [InlineData(80, 0, 0, false, false)]
    [InlineData(0, 1, 0, false, false)]
    [InlineData(100, -1, 0, false, false)]
    [InlineData(100, 1, 0, false, true)]
    [InlineData(100, 0, 0, false, true)]
    public void An_item_snaps_on_when_it_is_near_and_coming_and_off_when_it_is_far_and_leaving(float pixelsRight, float moveX,
        float moveY, bool snaps, bool unsnaps)
    {
        MonoSnapPeg seat = AddSeat(new Vector3(0, 1, 0));
        Camera camera = PlaySet.Container.Require<Camera>("main");
        // The distance is added in screen space and turned back into a world position, because the
        // radius is measured in pixels. The item is to the right of the peg, so moving left (-1)
        // means coming.
        Vector3 item = camera.ScreenToWorld(camera.WorldToScreen(seat.Transform.Position) + new Vector3(pixelsRight, 0, 0));

        // At 80 pixels only the approach snaps; moving across or standing still does not. At 100
        // pixels, standing still is enough to come off. At distance 0 neither happens.
        Assert.Equal((snaps, unsnaps), (seat.CanSnap(item, new Vector3(moveX, moveY, 0)), seat.CanUnsnap(item, new Vector3(moveX, moveY, 0))));
    }

    [Fact]
    public void An_actor_sits_with_its_anchor_on_the_peg_and_leaves_it_free_again()
    {
        MonoSnapPeg seat = AddSeat(new Vector3(3, 1, 0));
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        MonoActor twirlo = AddActor("Twirlo", Vector3.UnitX);

        Assert.True(seat.PegActor(kippo, "drag", true));
        // It is the anchor that lands on the peg, not the actor's origin. The drag anchor is 1.6
        // above the feet, so with the peg at y = 1 the actor's position is at y = -0.6.
        Assert.True((kippo.GetActorComponent<IAnchoringComponent>()!.GetPosition("drag") - seat.Transform.Position).Length() < 1e-4f);
        Assert.True(kippo.Has(seat.peggedTrait!));
        Assert.False(seat.PegActor(twirlo, "base", true));

        seat.UnpegActor();
        Assert.False(kippo.Has(seat.peggedTrait!));
        Assert.Null(kippo.Transform.Parent);

        seat.PegActor(kippo, "base", true);
        // An actor that is destroyed while seated cannot be unpegged by hand, so the peg has to
        // become free by itself.
        kippo.SceneObject.Destroy();
        Stage.Step();
        Assert.True(seat.PegActor(twirlo, "base", true));
    }

    [Fact]
    public void An_accepted_attempt_seats_the_actor_until_the_child_pulls_it_off()
    {
        MonoSnapPeg seat = AddSeat(new Vector3(2, 1, 0));
        MonoActor kippo = AddActor("Kippo", new Vector3(-3, 0, 0));
        seat.SceneObject.Add<SnapPegCollection>(pegs => pegs.snapPegs.Add(seat));
        var events = seat.SceneObject.Add<SnapPegActivityHelper>();
        Stage.Step();
        // Accepting an attempt gives a stream of requests to leave, and these are accepted in
        // turn. Without this subscription nobody would answer the service.
        events.PegEvents.SelectMany(attempt => attempt.Accept()).Subscribe(leaving => leaving.Accept());
        var service = PlaySet.Container.Require<ISnapPegService>();
        service.SuggestActorPegging(kippo, "base", seat);
        Assert.Equal(kippo, seat.PeggedActors.Value);

        Finger.Drag(kippo.SceneObject, Spot.Viewport(0.3f, 0.6f));
        Assert.True(seat.IsEmpty());
        Assert.InRange(Camera.WorldToViewport(kippo.Transform.Position).X, 0.3f, 0.55f);

        service.SuggestActorPegging(kippo, "base", seat);
        service.SuggestActorUnpegging(kippo, seat);
        // Unpegging by suggestion, without a finger, moves the actor to the peg's own place for
        // leaving.
        Assert.Equal((true, seat.UnpegLocationForActors), (seat.IsEmpty(), kippo.Transform.Position));
    }

    [Fact]
    public void A_slot_is_open_only_while_all_that_block_it_are_empty()
    {
        var both = new Trait { Name = "BothHands" };
        (MonoSnapPeg chest, MonoSnapPeg hand) = (AddSeat(Vector3.Zero), AddSeat(Vector3.UnitX));
        (MonoActor box, MonoActor apple) = (AddActor("Box", Vector3.UnitX), AddActor("Apple", Vector3.UnitX));
        HoldSlot? ended = null;
        var slot = new HoldSlot(new HoldSlotData { holdSlotId = both, snapPeg = chest, blockedByPegs = [hand] }, it => ended = it);
        hand.PegActor(apple, "base", true);
        // The chest is empty, but the apple in the hand blocks the slot. A refused hold leaves no
        // held actor behind.
        Assert.Equal((false, null), (slot.HoldActor(box, "base", true).Result, slot.HeldActor.Value));

        hand.UnpegActor();
        HoldActorResponse held = slot.HoldActor(box, "base", true);
        Assert.Equal((true, box), (held.Result, slot.HeldActor.Value));
        // While it is held, the box has the trait of the slot, and not that of the blocking peg.
        Assert.Equal((true, false), (held.PersistableHold!.Has(both), held.PersistableHold!.Has(hand.peggedTrait)));
        held.PersistableHold!.Deactivate();
        // Ending the hold reports the slot to the callback it was made with.
        Assert.Same(slot, ended);
        slot.RemoveActor();
        Assert.True(slot.IsPegOpen());
    }

    private MonoSnapPeg AddSeat(Vector3 place) =>
        PlaySet.Create("Seat", place).Add<MonoSnapPeg>(peg => peg.peggedTrait = new Trait { Name = "Pegged" });
}
