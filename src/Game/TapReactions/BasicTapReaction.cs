using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Laughs, jumps, waves: plays one move of the actor.</summary>
public sealed class BasicTapReaction : PlayedTapReaction
{
    protected override bool CanPlay(IActor actor) => behaviourDescriptor.Run<IPlayOnceBehaviour>(actor).Behaviour != null;

    protected override Observable<Unit> Play(IActor actor) => behaviourDescriptor.Play(actor);
}
