using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>Passers-by who stop to watch, until they have seen enough or nothing happens for long.</content>
internal sealed partial class CatRescueActivityController
{
    private const float SecondsToStare = 5;
    private const float SecondsFromOneToNext = 0.2f;

    /// <summary>Who has seen more flights than this goes home.</summary>
    private const int MostFlights = 5;

    /// <summary>Marks on the ground where they stand.</summary>
    public Transform[] crowdGatherSpots = [];
    [Required] public Pedestrians? pedestriansController;

    /// <summary>Seconds that they wait for the next flight, more or less.</summary>
    public float boredTimeOut = 20;
    public int maxCrowdSize = 5;

    private readonly OrderedDictionary<Civilian, SpectatorData> crowdDictionary = [];
    private int attachToSeesawCount;
    private int leftRightAlternator = 1;

    public IReadOnlyDictionary<Civilian, SpectatorData> Crowd => crowdDictionary;

    /// <summary>As they stand there now: while one after the other does something, some leave.</summary>
    private Civilian[] Spectators => [.. crowdDictionary.Keys];

    public override void NextCivilianAction(Brickling character)
    {
        if (character is not Civilian spectator || spectator.IsDragged || spectator.IsInAir
            || !crowdDictionary.TryGetValue(spectator, out SpectatorData? data))
        {
            return;
        }

        if (data.JumpAttemptsWatched > MostFlights)
        {
            SpectatorLeave(spectator);
            return;
        }

        spectator.GoToDestination(data.FloorMark!.Position, () =>
        {
            spectator.SetNavAgentPriority(2);
            spectator.TurnTo(Starbrave.Transform.Position, () => Watch(spectator, data));
        }, minRunningDistance: 2);
    }

    /// <summary>Something is about to happen: whoever strolls by comes nearer.</summary>
    public void StarbraveAttachedToSeesaw()
    {
        if (Starbrave.ItemHoldPeg.AttachedObject.OrNull() is { } item && item != Boulder.SceneObject)
        {
            Starbrave.ReleseHeldItem();
        }

        if (attachToSeesawCount == 0)
        {
            Gather();
        }

        ResetFloorCrowdFloorMarks();
        LetLookAt(Starbrave.HeadTransform, SecondsToStare);
        LetGoOn();
        attachToSeesawCount++;
    }

    /// <summary>The free mark nearest to a point; the first one if none is free.</summary>
    public Transform PickClosestAvailableFloorMark(Vector3 fromPosition) =>
        crowdGatherSpots.Except(crowdDictionary.Values.Select(static data => data.FloorMark)).OfType<Transform>()
            .MinBy(mark => Vector3.DistanceSquared(mark.Position, fromPosition)) ?? crowdGatherSpots[0];

    /// <summary>Calls somebody from beside the picture, from the left and the right in turn.</summary>
    public Civilian SpawnNewCivilian()
    {
        leftRightAlternator = -leftRightAlternator;
        Civilian civilian = pedestriansController!.SpawnNewPedestrian(leftRightAlternator);
        Enrol(civilian);
        return civilian;
    }

    public void SpectatorLeave(Civilian character)
    {
        SendHome(character);
        foreach ((Civilian spectator, SpectatorData data) in crowdDictionary)
        {
            data.FloorMark = null;
            data.FloorMark = PickClosestAvailableFloorMark(spectator.Transform.Position);
        }

        LetGoOn();
    }

    public void RemoveSpectatorWithMostJumpsWatched() =>
        SendHome(crowdDictionary.MaxBy(static entry => entry.Value.JumpAttemptsWatched).Key);

    public void ResetFloorCrowdFloorMarks()
    {
        foreach (SpectatorData data in crowdDictionary.Values)
        {
            data.FloorMark = null;
        }

        foreach ((Civilian spectator, SpectatorData data) in crowdDictionary)
        {
            data.FloorMark = PickClosestAvailableFloorMark(spectator.Transform.Position);
        }
    }

    private void Gather()
    {
        Civilian[] near = [.. pedestriansController!.PedestriansList.Where(civilian => civilian.IsVisible && civilian.CurrentActivity != this)];
        Array.ForEach(near, Enrol);
        Array.ForEach(near, NextCivilianAction);
        if (near.Length == 0)
        {
            NextCivilianAction(SpawnNewCivilian());
        }

        while (crowdDictionary.Count > maxCrowdSize)
        {
            RemoveSpectatorWithMostJumpsWatched();
        }
    }

    private void Enrol(Civilian civilian)
    {
        civilian.HandleActivityChange(this);
        crowdDictionary[civilian] = new SpectatorData { FloorMark = PickClosestAvailableFloorMark(mainCam.Transform.Position) };
    }

    private void SendHome(Civilian spectator)
    {
        crowdDictionary.Remove(spectator);
        spectator.HandleActivityChange(pedestriansController!);
        pedestriansController!.NextCivilianAction(spectator);
    }

    private void Watch(Civilian spectator, SpectatorData data)
    {
        spectator.LookingController.SetTemporaryObjectOfInterest(Starbrave.HeadTransform, SecondsToStare);
        if (!data.Waved)
        {
            data.Waved = true;
            spectator.WaveAt(Starbrave.HeadTransform);
        }

        spectator.DoAfter(boredTimeOut * Rng.Range(0.8f, 1.2f), () => SpectatorLeave(spectator));
    }

    /// <summary>One after the other, as a wave goes through a crowd.</summary>
    private void LetReact(Action<Civilian> react)
    {
        LetLookAt(Starbrave.HeadTransform, SecondsToStare);
        float delay = 0;
        foreach (Civilian spectator in Spectators)
        {
            // Who hangs from a finger has other worries.
            if (!spectator.IsDragged && !spectator.IsInAir)
            {
                spectator.DoAfter(delay, () =>
                {
                    react(spectator);
                    NextCivilianAction(spectator);
                });
            }

            delay += SecondsFromOneToNext;
        }
    }

    private void LetLookAt(Transform target, float seconds)
    {
        foreach (Civilian spectator in Spectators)
        {
            spectator.LookingController.SetTemporaryObjectOfInterest(target, seconds);
        }
    }

    /// <summary>Some may have seen enough and leave.</summary>
    private void LetGoOn() => Array.ForEach(Spectators, NextCivilianAction);

    internal sealed class SpectatorData
    {
        public int JumpAttemptsWatched { get; set; }

        /// <summary>Where it stands.</summary>
        public Transform? FloorMark { get; set; }

        /// <summary>It has greeted the hero.</summary>
        public bool Waved { get; set; }
    }
}
