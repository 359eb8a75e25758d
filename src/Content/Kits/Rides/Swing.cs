using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Rides;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>A swing in a frame of its own, or on whatever bough there is.</summary>
public static class Swing
{
    private const float Height = 3;
    private const float HalfWidth = 1;

    public static ComposablePeggedActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject frame = Frame(colors).AddTo(scene, place);
        return Hang(Furniture.Swing.Make(frame.Transform, new Vector3(0, Height, 0)));
    }

    /// <summary>Makes a swing out of something that hangs from its own origin and has a spot "Seat".</summary>
    public static ComposablePeggedActivity Hang(SceneObject swing)
    {
        // Behind whoever sits there, also when the swing is turned.
        TouchInputComponent touch = swing.AddTouchBox(new Vector3(0, -1.3f, 0.25f), new Vector3(1, 2.7f, 0.1f));
        ComposablePeggedActivity seat = swing.AddSeat(Traits.OnSwing, sound: "sfx_swing");
        SwingRotationController rotation = swing.Add<SwingRotationController>(it =>
        {
            (it.pivot, it.touchInputComponent, it.swingSeat.snapPeg) = (swing.Transform, touch, seat.snapPegs[0]);
            (it.maxRotationDelta, it.rotationSpeed, it.rotateSoundGroup) = (42, 70, "sfx_swing");
        });
        swing.Add<ResetSwingRotationQuest>(it => it.swingRotationController = rotation);
        seat.optionalBoardingQuest = swing;
        return seat;
    }

    private static Model Frame(RideColors colors) => new("Swing frame", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            foreach (int end in (ReadOnlySpan<int>)[-1, 1])
            {
                make.Rod(new Vector3(side * (HalfWidth + 0.25f), 0, end * 0.8f),
                    new Vector3(side * HalfWidth, Height + 0.15f, 0), 0.1f, colors.Frame);
            }

            make.Ball(0.2f, new Vector3(side * HalfWidth, Height + 0.18f, 0), colors.Trim);
        }

        make.Rod(new Vector3(-HalfWidth, Height + 0.15f, 0), new Vector3(HalfWidth, Height + 0.15f, 0), 0.1f, colors.Trim);
    });
}
