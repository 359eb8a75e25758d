/*
 * Builds a cushion on a coil that throws off whoever sits down. AddTo joins the seat, a Springs
 * component for the look of the coil and a ThrowsOff that carries the sitter to the goal; when
 * ThrowsOff raises onThrow, Springs shoots the coil up. The names "Spring" and "Goal" belong to
 * the moving part and to the end of the flight.
 */
using System.Numerics;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>A cushion on a tight spring. Whoever sits down flies high out of the picture: put it where there is a <see cref="YarnRescue"/>.</summary>
public static class Springboard
{
    private const float CushionHeight = 0.62f;

    /// <param name="goal">In the air, where the flight ends.</param>
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, Vector3 goal)
    {
        // The sign tells Shape to which side the cushion tilts: 1 or -1 for a goal to either side,
        // and 0, a level cushion, for one straight above.
        SceneObject board = Shape(colors.Frame, colors.Trim, MathF.Sign(goal.X - place.At.X)).AddTo(scene, place);
        ComposablePeggedActivity seat = board.AddSeat(Traits.Sitting);
        Springs springs = board.Add<Springs>(it => it.spring = board.Find("Spring")!.Transform);
        // The goal comes in world coordinates, but a child is placed as its parent sees it, so it
        // is converted first.
        board.Add<ThrowsOff>(it =>
        {
            (it.seat, it.goal) = (seat, new SceneObject("Goal", board.Transform, board.Transform.ToLocalPoint(goal)).Transform);
            it.onThrow.Call(springs, spring => spring.Shoot());
        });
        return board;
    }

    private static Model Shape(Color spring, Color cushion, float side) => new("Springboard", make =>
    {
        make.Can(0.85f, 0.14f, default, cushion, round: 0.06f);
        make.Can(0.6f, 0.08f, new Vector3(0, 0.13f, 0), Bright.White, round: 0.03f);
        make.Part("Spring", new Vector3(0, 0.16f, 0), coil =>
        {
            // 41 points make 40 steps of a tenth of a turn, so four windings. They end at 0.32,
            // just inside the cushion, whose underside is at 0.3.
            coil.Tube([.. Enumerable.Range(0, 41).Select(Winding)], 0.06f, spring, steps: 2);
            coil.Turned([new(0, 0), new(0.62f, 0), new(0.7f, 0.1f), new(0.6f, 0.2f), new(0, 0.16f)],
                new Vector3(0, CushionHeight - 0.32f, 0), cushion, new Vector3(0, 0, -side * 5), round: 0.08f);
            coil.Cutout(Outlines.Star(0.2f), 0.08f, new Vector3(0, CushionHeight - 0.22f, -0.66f), Bright.Sun, round: 0.02f);
        });
        // Outside the part "Spring", so it doesn't stretch with the coil. At rest it meets the
        // middle of the cushion: 0.16 + 0.3 + 0.16 = 0.62.
        make.Spot("Seat", new Vector3(0, CushionHeight, 0));
    });

    /// <summary>
    /// For example, point 20 has gone round twice and lies at (0.4, 0.16, 0), halfway up.
    /// </summary>
    private static Vector3 Winding(int at)
    {
        (float sine, float cosine) = MathF.SinCos(at * MathF.Tau / 10);
        return new Vector3(cosine * 0.4f, at * (CushionHeight - 0.3f) / 40, sine * 0.4f);
    }
}

/// <summary>A spring that shoots up and settles.</summary>
internal sealed class Springs : Component
{
    [Required] public Transform? spring;

    public void Shoot()
    {
        Transform.PlaySound("sfx_springboard");
        Particles.DustPuff.Spawn(Transform.Position, Quaternion.Identity);
        Transform coil = spring!;
        // An earlier shot may still be settling; its tween would fight the new one over the scale.
        coil.KillTweens();
        // Jumps to three times the height at once, then swings back to 1 within 1.2 seconds.
        coil.LocalScale = new Vector3(1, 3, 1);
        coil.ScaleTo(1, 1.2f).Ease(Ease.OutElastic);
    }
}
