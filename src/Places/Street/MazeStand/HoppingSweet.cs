/*
 * Sends a ball along a row of points and gives its colour to the kettle at the end. SweetMachine
 * creates it through Add, which sets the way, colour and kettle that Hop needs. Both ends of its
 * life destroy the object, and SweetMachine then no longer counts it among the sweets under way.
 */
using System.Collections;

namespace Bravonauts.Places.Street;

/// <summary>Bounces along its way into the kettle. A finger pops it.</summary>
internal sealed class HoppingSweet : Component, IPointerDownHandler
{
    private const float Radius = 0.2f;
    private const float SecondsOfHop = 0.42f;
    private const float HeightOfHop = 0.75f;

    public static readonly Color[] Colors = [Bright.Cherry, Bright.Sun, Bright.Teal, Bright.Pink, Bright.Lime];

    /// <summary>
    /// Shares its indexes with Colors and is built from it, so it must stay below.
    /// </summary>
    private static readonly Model[] Balls = [.. Colors.Select(static color => new Model("Hopping sweet", make => make.Ball(Radius, default, color)))];

    public Vector3[] way = [];
    public int color;
    [Required] public ChocolateKettle? kettle;

    public static HoppingSweet Add(Scene scene, int color, Vector3[] way, ChocolateKettle kettle)
    {
        SceneObject sweet = Balls[color].AddTo(scene, way[0]);
        // Twice as wide as the ball, so that a moving sweet is easier to hit.
        sweet.AddTouchBox(default, new Vector3(4 * Radius));
        return sweet.Add<HoppingSweet>(it => (it.way, it.color, it.kettle) = (way, color, kettle));
    }

    public void OnPointerDown(PointerData data)
    {
        Particles.Sparkle.Spawn(Transform.Position, Quaternion.Identity);
        Transform.PlaySound("sfx_pop");
        SceneObject.Destroy();
    }

    protected override void OnStart() => StartRoutine(Hop());

    private IEnumerator Hop()
    {
        for (int i = 1; i < way.Length; i++)
        {
            Transform.PlaySound("sfx_boing_small");
            for (float share = 0; share < 1; share += Time.Delta / SecondsOfHop)
            {
                // 4 * share * (1 - share) is 0 at both ends and 1 in the middle, so a hop peaks
                // 0.75 above the straight line. A hop takes 0.42 seconds however far it goes; five
                // points make four hops, about 1.7 seconds.
                Transform.Position = Vector3.Lerp(way[i - 1], way[i], share) + 4 * share * (1 - share) * HeightOfHop * Vector3.UnitY;
                yield return null;
            }
        }

        kettle!.Take(Colors[color]);
        SceneObject.Destroy();
    }
}
