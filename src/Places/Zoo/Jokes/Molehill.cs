/*
 * Moves a molehill to and fro between two limits and lets a nose look out when it is touched.
 * Wander runs each frame until Answer sets isLookingOut; then LookOut plays its steps one after
 * another, turns the direction round and clears the flag, and the hill moves on. AddTo builds the
 * model and hands over the limits.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>A molehill that wanders about. Touched, it stops, a pink nose comes out and sneezes, and off it goes the other way.</summary>
public sealed class Molehill : Component
{
    private const float Speed = 0.7f;

    private static readonly Model Look = new("Molehill", make =>
    {
        // At rest the nose reaches up to 0.1 + 0.19 = 0.29, under the heap's tip at 0.34. LookOut
        // brings it back to this same height, so change both together.
        make.Part("Nose", new Vector3(0, 0.1f, 0), static nose =>
        {
            nose.Ball(new Vector3(0.2f, 0.19f, 0.2f), default, Color.FromHex("5B5F7A"));
            nose.Ball(new Vector3(0.1f, 0.08f, 0.14f), new Vector3(0, 0.04f, -0.2f), Color.FromHex("FF9DB0"));
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                nose.Ball(0.03f, new Vector3(side * 0.09f, 0.12f, -0.15f), Bright.Ink);
                nose.Ball(new Vector3(0.09f, 0.05f, 0.08f), new Vector3(side * 0.24f, -0.02f, -0.12f), Color.FromHex("FF9DB0"));
            }
        });
        make.Part("Heap", default, static heap =>
        {
            heap.Finish = Finish.Dull;
            // The outline goes from the middle of the base out to the rim and up to the tip, as
            // distance from the axis and height, and is turned round the axis.
            heap.Turned([new(0, 0), new(0.5f, 0), new(0.42f, 0.12f), new(0.2f, 0.3f), new(0, 0.34f)], default,
                Color.FromHex("A36B42"), round: 0.1f, sides: 16);
            foreach ((float x, float y, float z) in (ReadOnlySpan<(float, float, float)>)[(-0.3f, 0.12f, -0.22f), (0.2f, 0.2f, -0.2f),
                (0.38f, 0.07f, -0.12f), (-0.12f, 0.28f, -0.08f)])
            {
                heap.Ball(0.08f, new Vector3(x, y, z), Color.FromHex("8A5635"));
            }
        });
    });

    /// <summary>
    /// Both limits are compared with the world position, not with the place where the hill was put.
    /// </summary>
    public float left;
    public float right;

    private Transform heap = null!;
    private Transform nose = null!;
    private float way = 1;
    private bool isLookingOut;

    public static void AddTo(Scene scene, Vector3 place, float left, float right)
    {
        SceneObject hill = Look.AddTo(scene, place);
        hill.AddTouchBox(new Vector3(0, 0.25f, 0), new Vector3(1.1f, 0.6f, 0.6f));
        hill.Add<Molehill>(it => (it.left, it.right) = (left, right));
    }

    protected override void OnStart()
    {
        (heap, nose) = (SceneObject.Find("Heap")!.Transform, SceneObject.Find("Nose")!.Transform);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Answer()).AddTo(this);
        Every.Frame.Where(_ => !isLookingOut).Subscribe(_ => Wander()).AddTo(this);
    }

    private void Wander()
    {
        float x = Transform.Position.X + way * Speed * Time.Delta;
        // Past a limit the direction is set, not flipped. If a touch turned the hill outwards
        // there, the next frame sends it back in.
        way = x > right ? -1 : x < left ? 1 : way;
        Transform.Position = Transform.Position with { X = x };

        // It heaves up the ground before it, bit by bit.
        float heave = MathF.Sin(Time.Now * 7);
        // Height and width swing against each other: at its lowest, 0.88, the heap is widest,
        // 1.05.
        heap.LocalScale = new Vector3(1 + 0.05f * heave, 1 - 0.12f * heave, 1);
        heap.LocalEulerAngles = new Vector3(0, 0, -way * 5 * heave);
    }

    private void Answer()
    {
        Transform.PlaySound("sfx_nc_digging");
        if (!isLookingOut)
        {
            // Stops Wander and keeps further touches from starting a second routine; those only
            // make the sound.
            isLookingOut = true;
            StartRoutine(LookOut());
        }
    }

    private IEnumerator LookOut()
    {
        Particles.DustPuff.Spawn(Transform.Position, Quaternion.Identity);
        // Each yield waits for its movement to end, so the hill stands still for about 1.8
        // seconds, the sum of them all.
        yield return nose.MoveLocalTo(new Vector3(0, 0.42f, -0.06f), 0.25f).Ease(Ease.OutBack);
        yield return nose.RotateLocalTo(new Vector3(0, 35, 0), 0.3f);
        yield return nose.RotateLocalTo(new Vector3(0, -35, 0), 0.4f);
        yield return nose.RotateLocalTo(new Vector3(-28, 0, 0), 0.35f);
        Transform.PlaySound("sfx_snowman_sneeze");
        // The sneeze: from 28 degrees back to 24 forward in 0.08 seconds. The smoke follows from
        // where the nose then is.
        yield return nose.RotateLocalTo(new Vector3(24, 0, 0), 0.08f);
        Particles.Smoke.Spawn(nose.Position, Rotations.FromEuler(-70, 0, 0));
        yield return nose.RotateLocalTo(Vector3.Zero, 0.2f);
        yield return nose.MoveLocalTo(new Vector3(0, 0.1f, 0), 0.2f).Ease(Ease.InBack);
        // Turned before the flag is cleared, so that Wander's first step already goes the other
        // way.
        way = -way;
        isLookingOut = false;
    }
}
