using Bravonauts.BrickBuilding;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What the plinth is made of, and what flies about when it has served.</summary>
internal static class PlinthParts
{
    private const int Studs = 4;

    /// <summary>Of big bricks, to be copied.</summary>
    public static readonly SceneObject Burst = Effect("Brick burst", static chips =>
    {
        chips.bursts = [new ParticleBurst((14, 18))];
        chips.speed = (2.5f, 6);
        chips.spread = (0, 80);
        chips.lifetime = (0.9f, 1.7f);
        chips.size = (0.12f, 0.24f);
    });

    /// <summary>Rains before the child's eyes for as long as it plays.</summary>
    public static readonly SceneObject Feast = Effect("Confetti for a round", static flakes =>
    {
        (flakes.loops, flakes.ratePerSecond, flakes.maximum) = (true, 46, 260);
        flakes.bursts = [new ParticleBurst((60, 70))];
        flakes.spread = (0, 40);
        flakes.radius = (0, 0.7f);
        flakes.speed = (3.5f, 7);
        flakes.size = (0.03f, 0.055f);
        flakes.bounce = -1;
    });

    public static readonly SceneObject Trail = Effect("Falling trail", static sparks =>
    {
        (sparks.loops, sparks.ratePerSecond, sparks.playsOnEnable) = (true, 60, true);
        sparks.bursts = [];
        sparks.speed = (0.2f, 0.6f);
        sparks.lifetime = (0.3f, 0.5f);
        sparks.size = (0.05f, 0.1f);
    });

    /// <summary>
    /// It is twice as thick as it counts: its lower half is only seen. Only its front row has pegs: one looks along its top, where those
    /// behind each other would be thin stripes.
    /// </summary>
    private static readonly BrickKind Part = new("Plinth part", [new string('o', Studs), new string('#', Studs)], static make =>
    {
        make.IsOffGround = true;
        const float width = Studs * BrickGrid.Stud;
        make.Block(new Vector3(width - 0.01f, 2 * BrickGrid.Layer - 0.01f, width - 0.01f), new Vector3(0, -BrickGrid.Layer, 0), Color.White,
            round: 0.025f);
        make.Pegs(Studs, 1, new Vector3(0, BrickGrid.Layer - 0.01f, (BrickGrid.Stud - width) / 2), Color.White);
    });

    public static ThuddBalancePlinthCreator AddTo(Scene scene, BuildYourOwnController wall, Transform pivot)
    {
        // A part's own place is the middle of its first cell.
        SceneObject parts = scene.Create("Plinth", pivot);
        parts.Transform.LocalPosition = new Vector3((1 - Studs) * BrickGrid.Stud / 2, 0, 0);
        return parts.Add<ThuddBalancePlinthCreator>(it =>
        {
            (it.plinthPart, it.parent, it.controller) = (Part.MakeBasePlate().Get<BuildYourOwnBrick>(), parts.Transform, wall);
            (it.fallHeight, it.fallDuration, it.fallEase) = (6, 0.8f, Ease.InQuad);
            it.colors = [Bright.Sky, Bright.Sun];
        });
    }

    private static SceneObject Effect(string name, Action<ParticleSystem> author)
    {
        SceneObject effect = new(name);
        effect.Add<ParticleSystem>(particles =>
        {
            Particles.MakeConfetti(particles);
            (particles.towards, particles.playsOnEnable) = (Vector3.UnitY, false);
            author(particles);
        });
        return effect;
    }
}
