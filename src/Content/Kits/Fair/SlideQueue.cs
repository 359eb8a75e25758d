using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Older;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>A row of footprints before a slide, where those wait who want to slide, too. Who sits up there waves until it is tapped.</summary>
public static class SlideQueue
{
    private const float Apart = 1.15f;

    /// <param name="seat">What <see cref="Slide"/> answers.</param>
    /// <param name="first">Where the first one waits; the others stand to its left.</param>
    public static SlideActivity AddTo(Scene scene, ComposablePeggedActivity seat, Vector3 first, Color prints, int length = 3)
    {
        OlderAbilities.AddTo(scene);
        SceneObject row = scene.Create("Slide queue", first);
        ActorQueue queue = row.Add<ActorQueue>();
        for (int i = 0; i < length; i++)
        {
            SceneObject spot = Footprints(prints).AddTo(scene, first - new Vector3(i * Apart, 0, 0));
            spot.Transform.SetParent(row.Transform);
            SceneObject standing = new("Waits here", spot.Transform);
            standing.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
            queue.spots.Add(new QueueSpot { transform = standing.Transform });
        }

        TouchInputComponent touch = seat.SceneObject.GetInParents<TouchInputComponent>()!;
        InvitationToPlayHelper moments = seat.SceneObject.Add<InvitationToPlayHelper>(it =>
            (it.touchInputComponent, it.visibilityRenderer) = (touch, touch.GetInChildren<MeshRenderer>()));
        seat.SceneObject.Add<WavesFromSeat>(it => it.invitationHelper = moments);
        seat.SceneObject.Add<RemoveHeldPropsActivityComponent>(it => it.destructionParticle = Particles.DustPuff.Get<ParticleSystem>());
        return row.Add<SlideActivity>(it => (it.seats, it.queue) = (seat, queue));
    }

    private static Model Footprints(Color color) => new("Footprints", make =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Lying(Outlines.Ellipse(0.2f, 0.1f, 16), new Vector3(0.08f, 0.015f, side * 0.15f), color);
            make.Lying(Outlines.Ellipse(0.09f, 0.08f, 12), new Vector3(-0.2f, 0.015f, side * 0.14f), color);
        }
    });
}
