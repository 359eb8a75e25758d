using System.Numerics;

namespace Engine;

/// <summary>
/// Frames and physics steps don't fall together. Between two steps this shows what moves by them on its way from the last place
/// to the present one, to the eye and to everything that follows it, and puts it back before the next step.
/// </summary>
internal sealed class StepSmoothing : StageSystem
{
    private readonly List<Motion> motions = [];

    public Motion Add(Transform transform)
    {
        var motion = new Motion(transform);
        motions.Add(motion);
        return motion;
    }

    public void Remove(Motion motion)
    {
        motion.PutBack();
        motions.Remove(motion);
    }

    protected override void OnOpen()
    {
        Stage.On(FramePhase.BeforePhysicsStep, BeginStep);
        Stage.On(FramePhase.AfterPhysics, Show);
    }

    private void BeginStep()
    {
        foreach (Motion motion in motions)
        {
            motion.BeginStep();
        }
    }

    private void Show()
    {
        foreach (Motion motion in motions)
        {
            motion.Show(Stage.Clock.PhysicsBlend);
        }
    }

    /// <summary>One object's way through the last step, as its parent sees it.</summary>
    internal sealed class Motion(Transform transform)
    {
        /// <summary>What goes farther in one step has jumped.</summary>
        private const float Leap = 2;

        private Transform? parent;
        private Placement from;
        private Placement to;
        private Placement shown;
        private bool isStepping;
        private bool isMoving;
        private bool isShown;

        private Placement Present => new(transform.LocalPosition, transform.LocalRotation);

        public void BeginStep()
        {
            PutBack();
            parent = transform.Parent;
            from = Present;
            isStepping = true;
        }

        public void Show(float blend)
        {
            if (isStepping)
            {
                isStepping = false;
                to = Present;
                isMoving = from != to && transform.Parent == parent && Vector3.Distance(from.Position, to.Position) < Leap;
            }
            else if (isShown && Present != shown)
            {
                // Code has put it elsewhere since.
                isMoving = false;
                isShown = false;
            }

            if (!isMoving)
            {
                return;
            }

            Place(new Placement(Vector3.Lerp(from.Position, to.Position, blend), Quaternion.Slerp(from.Rotation, to.Rotation, blend)));
            shown = Present;
            isShown = true;
        }

        /// <summary>To where it really is, unless code has moved it meanwhile.</summary>
        public void PutBack()
        {
            if (isShown && Present == shown)
            {
                Place(to);
            }

            isShown = false;
        }

        private void Place(Placement pose)
        {
            transform.LocalPosition = pose.Position;
            if (from.Rotation != to.Rotation)
            {
                transform.LocalRotation = pose.Rotation;
            }
        }
    }
}
