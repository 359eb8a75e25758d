/*
 * Places a nest, sets ducklings before it and returns the activity that makes them follow the last
 * active hero in a row. The ducklings join the scene on their own and are tied to the activity by
 * traits alone, through a source that offers idle ones. The queue object gives them their places
 * behind the leader.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using quillory.bulkavalorix.FollowTheLeader;

namespace Bravonauts.Content.Kits;

/// <summary>A nest of ducklings. They waddle after whichever hero the child plays with, one behind the other.</summary>
public static class Ducklings
{
    private const float Gap = 0.95f;

    public static FollowActivity AddTo(Scene scene, Standing place, RideColors colors, int count = 4)
    {
        SceneObject nest = Nest(colors.Frame, colors.Trim).AddTo(scene, place);
        nest.AnswerTouch("sfx_quack", Particles.Hearts, new Vector3(0, 0.5f, 0));
        for (int i = 0; i < count; i++)
        {
            // Centred on the nest in a zigzag: four ducklings stand at -1.125, -0.375, 0.375 and
            // 1.125, alternately 1 and 1.35 in front.
            Vector3 at = place.Beside((i - (count - 1) / 2f) * 0.75f, 0, -1 - i % 2 * 0.35f);
            scene.AddFigure(Birds.Duckling, at.X, at.Z);
        }

        SceneObject free = new("Ducklings", nest.Transform);
        // The source goes by trait, not by this nest, so idle ducklings from elsewhere in the
        // scene can join too.
        free.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Duckling, Traits.Idle]);
        SceneObject queue = new("Queue", nest.Transform);
        queue.Add<FollwerQueueTargetProvider>(it => it.gap = Gap);
        return queue.Add<FollowActivity>(it =>
        {
            (it.actorSourceObjects, it.targetProvider, it.leaderIsLastActiveHero) = ([free], queue, true);
            it.distanceThreshold = 0.4f;
        });
    }

    private static Model Nest(Color straw, Color shells) => new("Nest", make =>
    {
        make.Turned([new(0.5f, 0), new(0.82f, 0.12f), new(0.95f, 0.34f), new(0.8f, 0.36f), new(0.66f, 0.18f), new(0, 0.12f)],
            default, straw, round: 0.06f);
        for (int i = 0; i < 22; i++)
        {
            Vector2 way = Sunflower.Way(i);
            Vector3 at = new(way.X * 0.88f, 0.12f + i % 4 * 0.07f, way.Y * 0.88f);
            // (way.Y, -way.X) is at right angles to the way out from the middle, so the straws lie
            // along the rim, rising a little towards one end, instead of sticking out.
            make.Rod(at - new Vector3(way.Y, 0.12f, -way.X) * 0.2f, at + new Vector3(way.Y, 0.2f, -way.X) * 0.2f, 0.022f,
                Color.Lerp(straw, Bright.Cream, i % 3 * 0.3f));
        }

        foreach ((float x, float z, float lean) in (ReadOnlySpan<(float, float, float)>)[(-0.3f, 0.05f, 18), (0.28f, 0.1f, -24), (0, -0.25f, 8)])
        {
            make.Turned([new(0, 0), new(0.17f, 0.08f), new(0.2f, 0.2f), new(0.16f, 0.24f), new(0.15f, 0.16f), new(0, 0.08f)],
                new Vector3(x, 0.2f, z), shells, new Vector3(0, 0, lean), round: 0.02f, sides: 14);
        }

        make.Obstacle(new Vector3(1.7f, 0.5f, 1.7f), default);
    });
}
