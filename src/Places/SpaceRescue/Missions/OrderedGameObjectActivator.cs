using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// Lets things to do appear ahead of the hero while he flies fast: a mission, an encounter, a mission … It takes them away again
/// as soon as he has left them behind and nothing of them is in the picture any more.
/// </summary>
internal sealed class OrderedGameObjectActivator : Component, ICanWarp
{
    /// <summary>The share of his top speed that counts as fast.</summary>
    private const float Fast = 0.7f;

    /// <summary>What comes begins so far beyond the edge of the picture.</summary>
    private const float BeyondEdge = 1;

    [Required] public Voltan? voltan;

    /// <summary>From the hero on it is taken away.</summary>
    public float deactivationDistance = 20;

    /// <summary>The next mission comes after so many units, or so many seconds.</summary>
    public float maxActivationDistance = 30;
    public float maxTimeToTravel = 20;
    public List<SceneObject> orderedMissionsGameObjects = [];
    public List<SceneObject> orderedEncountersGameObjects = [];

    /// <summary>They are there from the start, and go once he has left them behind.</summary>
    public List<SceneObject> greeters = [];

    /// <summary>Shows what is to come. Grown-ups only.</summary>
    public QAAndDebugPanel? debugPanel;

    private int missionPointer = -1;
    private int encounterPointer = -1;
    private float lastTimeOfDeactivate;
    private bool shouldSpawnEncounter;
    private bool isSettingOff;
    private float dynamicExtraDeactivationDistance;
    private Vector3 travelStart;

    /// <summary>They go as soon as he is far from them and nobody sees them.</summary>
    private readonly List<Look> goodbyes = [];
    private Look? lastActive;

    /// <summary>The one that is there, or was there last.</summary>
    public SceneObject? LastActiveGameObject { get; private set; }

    private bool IsSomethingThere => LastActiveGameObject is { ActiveInHierarchy: true };

    /// <summary>Whoever still has the hero keeps the picture, too, and would be seen for ever. But one may walk far on a planet.</summary>
    private bool IsLeftInView => voltan!.CurrentActivity is FreeFlightActivityController or PlanetExploreActivity
        && lastActive is { IsSeen: true };

    private bool IsFast => Boots.CurrentSpeed > Fast * Boots.MaxSpeed;

    private JetBootsFlyingAgent Boots => voltan!.JetBootsFlyingAgent;

    /// <summary>Gem hunts keep their places among the missions, the rest is mixed.</summary>
    public void Randomize()
    {
        Rng.Shuffle(orderedEncountersGameObjects);
        List<int> places = [.. Enumerable.Range(0, orderedMissionsGameObjects.Count).Where(i => !IsGemHunt(orderedMissionsGameObjects[i]))];
        SceneObject[] missions = [.. places.Select(i => orderedMissionsGameObjects[i])];
        Rng.Shuffle(places);
        for (int i = 0; i < missions.Length; i++)
        {
            orderedMissionsGameObjects[places[i]] = missions[i];
        }

        UpdatePanel();
    }

    /// <summary>He is only just setting off: nothing comes before he has gone some way.</summary>
    public void ResetDistanceAndTimeTravelled()
    {
        isSettingOff = true;
        BeginToTravel();
    }

    public SceneObject? ActivateNextMission() => ActivateNext(orderedMissionsGameObjects, ref missionPointer);

    public SceneObject? ActivateNextEncounter() => ActivateNext(orderedEncountersGameObjects, ref encounterPointer);

    public bool IsNextMissionWishgem() => orderedMissionsGameObjects.Count > 0 && IsGemHunt(Next(orderedMissionsGameObjects, missionPointer));

    /// <summary>All that is to come, in turn.</summary>
    public List<SceneObject> GetOrderedListOfGameObjects()
    {
        List<SceneObject> coming = [];
        (int missions, int encounters) = (0, 0);
        for (bool isEncounter = shouldSpawnEncounter; missions < orderedMissionsGameObjects.Count
            || encounters < orderedEncountersGameObjects.Count; isEncounter = !isEncounter)
        {
            (List<SceneObject> list, int next) = isEncounter
                ? (orderedEncountersGameObjects, encounterPointer + encounters++)
                : (orderedMissionsGameObjects, missionPointer + missions++);
            if (list.Count > 0)
            {
                coming.Add(Next(list, next));
            }
        }

        return coming;
    }

    /// <summary>Passes over what would come before it. Nothing happens if it isn't among them.</summary>
    public void SetNextActiveGO(SceneObject nextGO)
    {
        if (!orderedMissionsGameObjects.Contains(nextGO) && !orderedEncountersGameObjects.Contains(nextGO))
        {
            return;
        }

        while (!IsNext(nextGO))
        {
            if (shouldSpawnEncounter)
            {
                encounterPointer++;
            }
            else
            {
                missionPointer++;
            }

            shouldSpawnEncounter = !shouldSpawnEncounter;
        }

        UpdatePanel();
    }

    public void Warp(Vector3 shift) => travelStart += shift;

    protected override void OnWake() => EndlessSpaceGenerator.Instance?.RegisterWarpable(this);

    protected override void OnStart()
    {
        Randomize();
        goodbyes.AddRange(greeters.Select(static thing => new Look(thing)));
        ResetDistanceAndTimeTravelled();
    }

    protected override void OnPhysicsStep()
    {
        Vector3 hero = voltan!.Transform.Position;
        if (isSettingOff)
        {
            if (Vector3.Distance(travelStart, hero) > deactivationDistance)
            {
                isSettingOff = false;
                BeginToTravel();
            }

            return;
        }

        SayGoodbye(hero);
        if (IsSomethingThere)
        {
            if (Vector3.Distance(LastActiveGameObject!.Transform.Position, hero) > deactivationDistance + dynamicExtraDeactivationDistance
                && !IsLeftInView)
            {
                LastActiveGameObject.SetActive(false);
                BeginToTravel();
            }

            return;
        }

        if (!IsFast)
        {
            return;
        }

        if (shouldSpawnEncounter)
        {
            ActivateNextEncounter();
            shouldSpawnEncounter = false;
            UpdatePanel();
        }
        else if (Time.Now - lastTimeOfDeactivate > maxTimeToTravel
            || Vector3.Distance(travelStart, hero) > maxActivationDistance || IsNextMissionWishgem())
        {
            SendMission();
        }
    }

    private void SayGoodbye(Vector3 hero)
    {
        for (int i = goodbyes.Count - 1; i >= 0; i--)
        {
            SceneObject thing = goodbyes[i].Thing;
            if (Vector3.Distance(thing.Transform.Position, hero) > deactivationDistance && !goodbyes[i].IsSeen)
            {
                thing.SetActive(false);
                goodbyes.RemoveAt(i);
            }
        }
    }

    private void SendMission()
    {
        ActivateNextMission();
        shouldSpawnEncounter = orderedEncountersGameObjects.Count > 0;
        UpdatePanel();
    }

    private void UpdatePanel()
    {
        if (debugPanel is { IsOn: true })
        {
            debugPanel.UpdatePanel();
        }
    }

    private void BeginToTravel() => (travelStart, lastTimeOfDeactivate) = (voltan!.Transform.Position, Time.Now);

    private static bool IsGemHunt(SceneObject mission) => mission.Get<IWishgemEncounter>() != null;

    private static SceneObject Next(List<SceneObject> list, int pointer) => list[(pointer + 1) % list.Count];

    private bool IsNext(SceneObject thing)
    {
        (List<SceneObject> list, int pointer) = shouldSpawnEncounter
            ? (orderedEncountersGameObjects, encounterPointer) : (orderedMissionsGameObjects, missionPointer);
        return list.Count > 0 && Next(list, pointer) == thing;
    }

    /// <summary>Puts it where his way leads out of the picture.</summary>
    private SceneObject? ActivateNext(List<SceneObject> list, ref int pointer)
    {
        if (list.Count == 0)
        {
            return null;
        }

        SceneObject next = Next(list, pointer++);
        if (goodbyes.RemoveAll(look => look.Thing == next) > 0)
        {
            next.SetActive(false);
        }

        Vector3 hero = voltan!.Transform.Position with { Z = 0 };
        Vector2 way = Boots.Velocity.XY().Normalized();
        EndlessSpaceGenerator space = EndlessSpaceGenerator.Instance!;
        Vector3 place = space.GetScreenEdgePosition(hero, way) + new Vector3(way, 0) * BeyondEdge;
        if (next.GetInChildren<Planet>(includeInactive: true) is { } planet)
        {
            // All of it begins beyond the edge, which is farther away as deep as it hangs.
            float depth = planet.Transform.Position.Z - next.Transform.Position.Z;
            place = (space.GetScreenEdgePosition(hero with { Z = depth }, way) + new Vector3(way, 0) * planet.VisualRadius) with { Z = 0 };
        }

        next.Transform.Position = place;
        LastActiveGameObject = next;
        lastActive = new Look(next);
        next.SetActive(true);

        // What flies has gone ahead already.
        float distance = Vector3.Distance(next.Transform.Position, hero);
        if (distance > deactivationDistance - 1)
        {
            dynamicExtraDeactivationDistance = distance - deactivationDistance + 1;
        }

        if (list == orderedMissionsGameObjects)
        {
            Log.Info($"ActivateNextMission: {next.Name}");
        }
        else
        {
            Log.Info($"ActivateNextEncounter, dist: {distance}");
            Log.Info($"ActivateNextEncounter: {next.Name}");
        }

        return next;
    }

    /// <summary>Tells whether anything of a thing is in the picture.</summary>
    private sealed class Look(SceneObject thing)
    {
        private readonly List<Renderer> parts = thing.GetAllInChildren<Renderer>(includeInactive: true);

        public SceneObject Thing => thing;

        public bool IsSeen => parts.Exists(static part => part.Exists() && part.IsSeen);
    }
}
