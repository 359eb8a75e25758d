/*
 * Replaces bricks by bursts of particles. Both DestroyBricks methods end in DestroyBrick, which
 * spawns a copy of the template where the brick is, colours it like the brick's shell, and removes
 * the brick at once and the burst later.
 */
using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Bricks burst into chips of their own colour.</summary>
public sealed class BrickDestructionWithParticles : Component
{
    /// <summary>
    /// Longer than the 1.7 that a chip of PlinthParts.Burst lives at most.
    /// </summary>
    private const float SecondsOfParticles = 2;
    private const float Faded = 0.8f;

    /// <summary>A template with a particle system.</summary>
    [Required] public SceneObject? destructionParticleSystem;

    public static void SetParticleColor(ParticleSystem particles, Color color)
    {
        particles.startColors = new Gradient((0, color));
        particles.colorOverLife = new Gradient(Color.White, new Color(Faded, Faded, Faded, 1));
    }

    public void DestroyBricks(List<SceneObject> bricks)
    {
        // Backwards, so that the remaining indices still fit if a brick leaves the list as it is
        // destroyed.
        for (int i = bricks.Count - 1; i >= 0; i--)
        {
            if (bricks[i].Exists())
            {
                DestroyBrick(bricks[i]);
            }
        }
    }

    /// <summary>
    /// Drops bricks that are already gone before asking them for their SceneObject.
    /// </summary>
    public void DestroyBricks(List<BuildYourOwnBrick> bricks) =>
        DestroyBricks([.. bricks.Where(static brick => brick.Exists()).Select(static brick => brick.SceneObject)]);

    public void DestroyBrick(SceneObject brick)
    {
        SceneObject burst = destructionParticleSystem!.Spawn(brick.Transform.Position, Quaternion.Identity);
        ParticleSystem particles = burst.Get<ParticleSystem>()!;
        Renderer shell = brick.Get<BuildYourOwnBrick>()!.shellRenderer!;
        // The colour must be read before the brick is destroyed below.
        SetParticleColor(particles, shell.Material.Color);
        particles.Play();
        brick.Destroy();
        // Ends early if something else destroys the burst first.
        After.Seconds(SecondsOfParticles).Until(burst.WhenDestroyed).Subscribe(_ => burst.Destroy()).AddTo(burst);
    }
}
