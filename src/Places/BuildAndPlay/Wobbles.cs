/*
 * Makes the hills answer a touch by shaking what stands on the wall. AddTo gives each hill a touch
 * box, a sound with a squash, and a Wobbles that knows the wall; OnStart ties the touch to Wobble.
 * That punches the rotation of the pegged bricks and leaves their places alone.
 */
using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Places.BuildAndPlay;

/// <summary>A tickled hill giggles, and all that was built wobbles like jelly, but nothing falls.</summary>
public sealed class Wobbles : Component
{
    private const float Seconds = 1.4f;

    [Required] public BuildYourOwnController? wall;

    private readonly List<Tween> motions = [];

    public static void AddTo(IReadOnlyList<SceneObject> hills, BuildYourOwnController wall)
    {
        foreach (SceneObject hill in hills)
        {
            Bounds body = hill.Get<MeshRenderer>()!.mesh!.Bounds;
            hill.AddTouchBox(body.Center, body.Size);
            hill.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_hill_giggle", new Vector3(0.03f, -0.07f, 0.03f)));
            hill.Add<Wobbles>(it => it.wall = wall);
        }
    }

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Wobble()).AddTo(this);

    /// <summary>Each brick leans a little on the one below it, so the highest sway the most.</summary>
    private void Wobble()
    {
        const float degrees = 1.3f;
        const float most = 14;
        // Ends the last wobble first, so that a new punch doesn't start from a brick still tilted
        // by the old one.
        motions.ForEach(static motion => motion.Complete());
        motions.Clear();
        foreach (BuildYourOwnBrick brick in wall!.spawnedBricks)
        {
            if (!brick.IsPeggedAndNotDragging.Value)
            {
                continue;
            }

            int height = 0;
            for (BuildYourOwnBrick? below = brick.ParentBrick; below != null; below = below.ParentBrick)
            {
                height++;
            }

            // Up to nine bricks below, the punch is 1.3 degrees; with ten it is 14 / 11, about
            // 1.27, and it shrinks further up. The delay sends the wobble upwards, 0.2 seconds
            // late at height ten.
            motions.Add(brick.TweenParent.PunchRotation(new Vector3(0, 0, MathF.Min(degrees, most / (height + 1))), Seconds, vibrato: 7)
                .Delay(height * 0.02f));
        }
    }
}
