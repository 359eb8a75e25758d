/*
 * Compares each SoftBody with its owner at the end of the frame, when both have taken their places
 * for the picture. One test drags and taps and notes bodies that jump round while the owner hardly
 * turns; the other measures how far a body is from a villain who has just leapt. Both listen to
 * the frame inside a using block, so the watching ends before the result is judged.
 */
using System.Runtime.CompilerServices;
using Bravonauts.Behaviours;

namespace Bravonauts.Places.Tests;

/// <summary>What is seen of somebody follows softly, but never shows what he doesn't do.</summary>
public sealed class SeenMovesTests : PlaceTest
{
    /// <summary>
    /// The rotations of the frame before. The weak keys don't keep a vanished SoftBody alive, and
    /// the box is there because the table takes reference types as values.
    /// </summary>
    private readonly ConditionalWeakTable<SoftBody, StrongBox<(Quaternion Body, Quaternion Owner)>> last = [];

    [Theory]
    [InlineData("vuw_main")]
    [InlineData("jollop_highStriker")]
    [InlineData("Voltan_ShuttleRescue")]
    public void Nobody_is_seen_turned_round_who_does_not_turn(string place)
    {
        GoTo(place, from: null);
        Stage.Run(3);
        List<string> leaps = [];
        using (Stage.On(FramePhase.EndOfFrame, () => Look(leaps)))
        {
            for (int i = 0; i < 12; i++)
            {
                Finger.Drag(Spot.Viewport(0.3f, 0.2f), Spot.Viewport(0.7f, 0.9f), 0.7f);
                Finger.Tap(Spot.Viewport(0.5f, 0.5f)).Wait(1);
            }
        }

        Assert.Equal([], leaps);
    }

    [Fact]
    public void Who_vanishes_in_his_smoke_is_not_seen_on_the_way()
    {
        GoTo("KAH_outdoor", from: null);
        SoftBody villain = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Villain)).Get<SoftBody>()!;
        Vector3 last = villain.Transform.Position;
        int leaps = 0;
        float farthest = 0;
        using (Stage.On(FramePhase.EndOfFrame, () =>
        {
            Vector3 place = villain.Transform.Position;
            // More than 1 unit within one frame is taken for a leap and not for walking.
            if (Vector3.Distance(place, last) > 1)
            {
                leaps++;
                farthest = MathF.Max(farthest, Vector3.Distance(villain.body!.Position, place));
            }

            last = place;
        }))
        {
            // Two leaps are demanded, as without one farthest would stay zero and prove nothing.
            Assert.True(Happens(() => leaps >= 2, 60));
        }

        Assert.InRange(farthest, 0, 0.3f);
    }

    private void Look(List<string> leaps)
    {
        foreach (SoftBody soft in Here.FindAll<SoftBody>())
        {
            (Quaternion body, Quaternion owner) = (soft.body!.Rotation, soft.Transform.Rotation);
            // With the owner turned by 10 degrees and the body by 90 this is a leap; with both
            // turned by 90 it isn't. A body seen for the first time has nothing to be compared
            // with.
            if (last.TryGetValue(soft, out StrongBox<(Quaternion Body, Quaternion Owner)>? before)
                && Rotations.Angle(before.Value.Owner, owner) < 45 && Rotations.Angle(before.Value.Body, body) > 60)
            {
                leaps.Add($"{soft.SceneObject.Name} at {Time.Now:0.00} s");
            }

            // Stored after the comparison, or each body would be compared with itself.
            last.AddOrUpdate(soft, new((body, owner)));
        }
    }
}
