/*
 * Builds a basin with posts and rails, fills it with water and sets three places in it. The pool
 * has to exist first, because both the seats and the water are added to it. The pegs of the seats
 * then go to the WaterPlay, which is how the water learns of whoever sits there.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>A pool of glass with room for three. Its water makes waves around fingers and friends.</summary>
public static class SplashPool
{
    private const float Width = 5.2f;
    private const float Depth = 1.7f;
    private const float WaterHeight = 0.74f;

    /// <returns>Who sits in the water.</returns>
    public static ComposablePeggedActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject pool = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        ComposablePeggedActivity seats = pool.AddSeat(Traits.Sitting);
        PoolWater.AddTo(pool, new Vector3(Width, WaterHeight, Depth)).seats.AddRange(seats.snapPegs);
        return seats;
    }

    private static Model Shape(Color frame, Color corners) => new("Splash pool", make =>
    {
        make.Block(new Vector3(Width + 0.5f, 0.16f, Depth + 0.5f), new Vector3(0, 0.08f, 0), frame);
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (float z in (ReadOnlySpan<float>)[-1, 1])
            {
                // The posts stand 0.08 outside the water, at x = 2.68 and z = 0.93 either way.
                Vector3 foot = new(x * (Width / 2 + 0.08f), 0, z * (Depth / 2 + 0.08f));
                make.Can(0.13f, 1.25f, foot, corners);
                make.Ball(0.19f, foot + new Vector3(0, 1.3f, 0), frame);
            }

            make.Rod(new Vector3(x * (Width / 2 + 0.08f), 1.14f, -Depth / 2), new Vector3(x * (Width / 2 + 0.08f), 1.14f, Depth / 2), 0.07f, frame);
        }

        // Only the far side gets a long rail. The near one stays open, for there the water shows
        // its face and takes touches.
        make.Rod(new Vector3(-Width / 2, 1.14f, Depth / 2 + 0.08f), new Vector3(Width / 2, 1.14f, Depth / 2 + 0.08f), 0.07f, frame);
        for (int i = -1; i <= 1; i++)
        {
            make.Can(0.34f, 0.2f, new Vector3(i * 1.6f, 0.12f, 0), corners);
            // Names run from Seat 1 at x = -1.6 to Seat 3 at 1.6. The spot lies just above the
            // stool, which ends at 0.32, and well below the water line at 0.74.
            make.Spot($"Seat {i + 2}", new Vector3(i * 1.6f, 0.34f, 0));
        }

        // What falls into it floats.
        make.Obstacle(new Vector3(Width + 0.5f, WaterHeight, Depth + 0.5f), default);
    });
}
