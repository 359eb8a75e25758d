namespace Bravonauts.Places.BuildingSite;

/// <summary>Those who try to lift one thing together. It ends when that thing is no job any more.</summary>
internal sealed class WorkUnit(IClumsyCrewTarget target)
{
    private readonly List<IActor> crewTeam = [];
    private readonly HashSet<IActor> givenUp = [];

    public IClumsyCrewTarget Target => target;

    public int ActorsInWorkUnit => crewTeam.Count;

    public bool IsStillValid { get; private set; } = true;

    public void AddActor(IActor actor) => crewTeam.Add(actor);

    public bool RemoveActor(IActor actor) => crewTeam.Remove(actor);

    /// <summary>He can't get there: others may.</summary>
    public void GiveUp(IActor actor) => givenUp.Add(actor);

    public bool HasGivenUp(IActor actor) => givenUp.Contains(actor);

    public void BecomeInvalid() => IsStillValid = false;
}
