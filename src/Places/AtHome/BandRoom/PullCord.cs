namespace Bravonauts.Places.AtHome;

/// <summary>Hangs from something that waits above the picture, so that a finger can reach it. The lower that comes, the shorter the cord.</summary>
public sealed class PullCord : Component
{
    private static readonly Model Cord = new("Cord", make =>
    {
        make.CastsShadow = false;
        make.IsOffGround = true;
        make.Rod(new Vector3(0, -1, 0), default, 0.022f, Bright.White);
    });

    private static readonly Model Knob = new("Knob", make =>
    {
        make.CastsShadow = false;
        make.IsOffGround = true;
        make.Cutout(Outlines.Star(0.38f), 0.14f, default, Bright.Sun, round: 0.05f);
    });

    /// <summary>How high the waiting thing is, and how high it is when it needs no cord.</summary>
    public float highest;
    public float lowest;

    /// <summary>The cord's length when the thing is at its highest.</summary>
    public float length;

    private Transform cord = null!;
    private Transform knob = null!;
    private float lastHeight = float.NaN;

    protected override void OnWake()
    {
        cord = Cord.Make(Transform).Transform;
        SceneObject star = Knob.Make(Transform);
        star.Add<SphereCollider>(ball => ball.Radius = 0.5f);
        knob = star.Transform;
    }

    protected override void OnUpdate()
    {
        // It shows its face, though what it hangs from may turn.
        knob.Rotation = Quaternion.Identity;
        float height = Transform.Position.Y;
        if (height == lastHeight)
        {
            return;
        }

        lastHeight = height;
        float hanging = Math.Clamp(Scalars.InverseLerp(lowest, highest, height), 0.05f, 1) * length;
        cord.LocalScale = new Vector3(1, hanging, 1);
        knob.LocalPosition = new Vector3(0, -hanging - 0.25f, 0);
    }
}
