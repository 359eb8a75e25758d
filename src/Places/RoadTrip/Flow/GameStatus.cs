namespace Bravonauts.Places.RoadTrip;

/// <summary>What the trip is at. It decides what the camera sees, and how far a finger can carry somebody.</summary>
public enum GameStatus
{
    Driving,
    Stopping,
    ScenicStop,
    BossBattle,
    Intro,
}
