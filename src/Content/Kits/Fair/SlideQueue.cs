/*
 * Sets up a slide on which one actor can sit while others wait on footprints beside it. AddTo
 * makes the row first, because the SlideActivity created during the building of the slide needs
 * the finished queue. The components on the sled share a single seat peg and the touch input of
 * the slide, so a tap anywhere on the slide reaches them. The SlideActivity is handed back to the
 * caller.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Older;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A slide with a row of footprints before it, where those wait who want to slide, too. Who sits up there waves until it is tapped. A tap on
/// the slide calls somebody.
/// </summary>
public static class SlideQueue
{
    private const float Apart = 1.15f;

    /// <param name="first">Where the first one waits; the others stand to its left.</param>
    public static SlideActivity AddTo(Scene scene, Standing place, RideColors colors, Vector3 first, Color prints, int length = 3)
    {
        OlderAbilities.AddTo(scene);
        ActorQueue queue = AddRow(scene, first, prints, length);
        // Filled inside the callback and returned at the end, so Slide.Build has to run the
        // callback before it returns.
        SlideActivity? top = null;
        Slide.Build(scene, place, colors, (slide, sled) =>
        {
            Transform spot = sled.Find("Seat")!.Transform;
            // Adds half a turn to whatever turn the seat already has, before the peg is put on it.
            spot.LocalEulerAngles += new Vector3(0, 180, 0);
            MonoSnapPeg peg = PlaySetHandling.AddPeg(spot, Traits.Sitting);
            SnapPegCollection pegs = sled.Add<SnapPegCollection>(it => it.snapPegs = [peg]);
            sled.Add<SnapPegActivityHelper>();
            top = sled.Add<SlideActivity>(it => it.queue = queue);
            // Taken from the slide, not from the sled; the slide must already have one here.
            TouchInputComponent touch = slide.Get<TouchInputComponent>()!;
            sled.Add<OnTapMoveToPegActivity>(it => (it.touchInput, it.snapPegCollection) = (touch, pegs));
            InvitationToPlayHelper moments = sled.Add<InvitationToPlayHelper>(it =>
                (it.touchInputComponent, it.visibilityRenderer) = (touch, slide.GetInChildren<MeshRenderer>()));
            sled.Add<WavesFromSeat>(it => it.invitationHelper = moments);
            sled.Add<RemoveHeldPropsActivityComponent>(it =>
                (it.blacklistPegs, it.useDestructionParticle, it.destructionParticle) =
                    ([PegTypes.Hand], true, Particles.DustPuff.Get<ParticleSystem>()));
            return peg;
        }).firstSlidesByItself = false;
        return top!;
    }

    /// <summary>
    /// The spots join the queue in the order of their distance: a length of 3 gives offsets of 0,
    /// 1.15 and 2.3 to the left of first. A length of 0 gives an empty queue.
    /// </summary>
    private static ActorQueue AddRow(Scene scene, Vector3 first, Color prints, int length)
    {
        SceneObject row = scene.Create("Slide queue", first);
        ActorQueue queue = row.Add<ActorQueue>();
        for (int i = 0; i < length; i++)
        {
            SceneObject spot = Footprints(prints).AddTo(scene, first - new Vector3(i * Apart, 0, 0));
            spot.Transform.SetParent(row.Transform);
            // A child of its own carries the quarter turn for whoever waits, so the prints
            // themselves stay as they are.
            SceneObject standing = new("Waits here", spot.Transform);
            standing.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
            queue.spots.Add(new QueueSpot { transform = standing.Transform });
        }

        return queue;
    }

    private static Model Footprints(Color color) => new("Footprints", make =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The larger ellipse lies at 0.08 and the smaller at -0.2, so the toes point along
            // positive X.
            make.Lying(Outlines.Ellipse(0.2f, 0.1f, 16), new Vector3(0.08f, 0.015f, side * 0.15f), color);
            make.Lying(Outlines.Ellipse(0.09f, 0.08f, 12), new Vector3(-0.2f, 0.015f, side * 0.14f), color);
        }
    });
}
