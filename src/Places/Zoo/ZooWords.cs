namespace Bravonauts.Places.Zoo;

/// <summary>What somebody is to the zoo.</summary>
internal static class ZooTraits
{
    /// <summary>Lives behind the gate, if it isn't out again.</summary>
    public static readonly Trait Inmate = new() { Name = "ZooInmate" };

    public static readonly Trait Hiding = new() { Name = nameof(Hiding) };

    /// <summary>Came out of a hiding place in which nobody was lost.</summary>
    public static readonly Trait Surprise = new() { Name = nameof(Surprise) };

    public static readonly Trait Keeper = new() { Name = "ZooKeeper" };
}

/// <summary>What happens in the zoo, for all who want to answer to it.</summary>
internal static class ZooEvents
{
    public static readonly SceneEvent IntroIsOver = new() { Name = "Zoo intro is over" };
    public static readonly SceneEvent AnimalsEscape = new() { Name = "Animals escape" };

    /// <summary>Something stirs in a hiding place that the child can see.</summary>
    public static readonly SceneEvent SomethingStirs = new() { Name = "Something stirs" };
    public static readonly SceneEvent AnimalFound = new() { Name = "Animal found" };
    public static readonly SceneEvent AnimalReturned = new() { Name = "Animal returned" };
    public static readonly SceneEvent AllReturned = new() { Name = "All animals returned" };
}
