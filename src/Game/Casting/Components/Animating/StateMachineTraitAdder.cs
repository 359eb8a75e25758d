namespace Bravonauts.Casting;

/// <summary>Sits on a state of an animator controller and gives the actor traits while the state plays.</summary>
public sealed class StateMachineTraitAdder : StateHook
{
    public List<Trait> traitsToAdd = [];

    /// <summary>Otherwise the actor keeps them.</summary>
    public bool removeAtExit = true;

    public override void OnEnter(Animator animator, StateInfo state) => ActorOf(animator)?.AddTraits(traitsToAdd);

    public override void OnExit(Animator animator, StateInfo state)
    {
        if (removeAtExit)
        {
            ActorOf(animator)?.RemoveTraits(traitsToAdd);
        }
    }

    private static IActor? ActorOf(Animator animator) => animator.Transform.Parent?.Get<IActor>();
}
