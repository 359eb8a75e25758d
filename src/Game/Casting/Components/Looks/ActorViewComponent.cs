using System.Numerics;
using Bravonauts.DeveloperTools;

namespace Bravonauts.Casting;

public interface IActorViewComponent : IActorComponent
{
    /// <summary>The root of what one sees of the actor; it carries the animator.</summary>
    Transform View { get; }
}

public sealed class ActorViewComponent : Component, IActorViewComponent
{
    [AppendButton(nameof(AssignView))] public Transform? view;

    public Transform View => view!;

    /// <summary>Takes the first animator on or below the object.</summary>
    public void AssignView()
    {
        if (GetInChildren<Animator>() is { } animator)
        {
            view = animator.Transform;
        }
        else
        {
            Log.Error("No animators in children");
        }
    }

    public void ResetLocalPosition() => view!.LocalPosition = Vector3.Zero;
}
