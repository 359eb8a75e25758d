/*
 * Builds touchable asteroids and connects them with the game. Make puts together a trigger ball,
 * the input parts and one of three shared looks; AddTo does the same but leaves the asteroid
 * switched off in a scene. Wire links a touch to a homing shot, and hits and explosions to events
 * and to the caller's own reaction. Neither Make nor AddTo wires anything, so the owner has to
 * call Wire as well.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Asteroids, and what they do when a finger or a blast meets them.</summary>
internal static class SpaceRocks
{
    /// <summary>Easier to hit than it looks.</summary>
    private const float Reach = 0.95f;

    private static readonly Model[] Looks =
    [
        Rock("Apricot asteroid", Color.FromHex("F0A27E"), Color.FromHex("A85C86"), 3),
        Rock("Lilac asteroid", Color.FromHex("B79CF0"), Color.FromHex("6A4EB4"), 8),
        Rock("Teal asteroid", Color.FromHex("6FCFD0"), Color.FromHex("4A6CB8"), 15),
    ];

    /// <summary>
    /// The look wraps round: 3 gives the first rock again, as 3 % 3 is 0. It must not be negative,
    /// for -1 % 3 stays -1 and the index throws.
    /// </summary>
    public static Asteroid Make(int look = 0)
    {
        var made = new SceneObject("Asteroid") { Layer = Layers.Named("Actors") };
        made.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (Reach, true));
        made.Add<HeardWhenTouched>();
        made.Add<InputHandler>();
        Looks[look % Looks.Length].Make(made.Transform);
        return made.Add<Asteroid>();
    }

    /// <summary>Hidden until somebody throws it.</summary>
    public static Asteroid AddTo(Scene scene, int look = 0)
    {
        Asteroid asteroid = Make(look);
        asteroid.SceneObject.SetActive(false);
        scene.Add(asteroid.SceneObject);
        return asteroid;
    }

    /// <summary>Whoever touches it means: shoot!</summary>
    public static void Wire(Asteroid asteroid, Action exploded)
    {
        // The hero is looked up at the moment of the touch, so without one the touch does nothing.
        asteroid.Get<InputHandler>()!.onPointerDown.Listen(_ => Voltan.Instance?.ShootHomingProjectile(asteroid.Transform));
        asteroid.OnProjectileHit.Listen(() => asteroid.Transform.Fire("asteroid_hit"));
        asteroid.OnAsteroidExplode.Listen(() =>
        {
            // The caller reacts before the impact event is fired.
            exploded();
            asteroid.Transform.Fire("asteroid_impact");
        });
    }

    private static Model Rock(string name, Color high, Color low, int seed) => new(name, make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Dull);
        make.CrateredRock(0.79f, seed, high, low, craters: low, dice => Color.Lerp(high, low, dice.Range(0f, 0.35f)));
    });
}
