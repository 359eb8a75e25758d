namespace Bravonauts.Casting;

/// <summary>A behaviour to run once, proposed for an actor that another activity owns.</summary>
public interface IBehaviourSuggestion
{
    IActorBehaviour Behaviour { get; }

    void Accept();
}

/// <summary>A lasting behaviour proposed for an actor that another activity owns.</summary>
public interface INonEphemeralBehaviourSuggestion
{
    IActorBehaviour Behaviour { get; }

    void Accept(bool activate);
}
