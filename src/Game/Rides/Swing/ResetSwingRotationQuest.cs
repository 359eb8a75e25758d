using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>Puts an empty swing at rest, for somebody who is about to get on.</summary>
public sealed class ResetSwingRotationQuest : Component, IActorQuest
{
    [Required] public SwingRotationController? swingRotationController;

    public bool CanPerform(IActor actor, IActivity hostActivity) => true;

    public Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        swingRotationController!.ResetRotation();
        return Observable.Return(IActorQuest.QuestReturn.Free);
    }
}
