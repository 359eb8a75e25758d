namespace Bravonauts.Places.RoadTrip;

/// <summary>What only the road trip knows: who drives, who asks for whom, and what a piece of road is.</summary>
public static class RoadTraits
{
    // Of vehicles.
    /// <summary>One of the heroes' motorbikes.</summary>
    public static readonly Trait Motorbike = Named(nameof(Motorbike));

    /// <summary>Its wheels turn with the road.</summary>
    public static readonly Trait UnderWay = Named(nameof(UnderWay));

    /// <summary>Others bump into it.</summary>
    public static readonly Trait CanBump = Named(nameof(CanBump));

    // Of riders.
    public static readonly Trait Rider = Named(nameof(Rider));

    /// <summary>On his way to the saddle.</summary>
    public static readonly Trait GetsOn = Named(nameof(GetsOn));

    // Of activities, by which they get whom they ask for.
    public static readonly Trait Dismount = Named(nameof(Dismount));
    public static readonly Trait StartsDrive = Named(nameof(StartsDrive));

    /// <summary>May have a vehicle that is on its way out: the child's hand, a stop, an obstacle.</summary>
    public static readonly Trait TakesVehicles = Named(nameof(TakesVehicles));
    public static readonly Trait Obstacle = Named(nameof(Obstacle));
    public static readonly Trait Traffic = Named(nameof(Traffic));

    // Of pieces of road: their landscape, and what happens there.
    public static readonly Trait Canyon = Named(nameof(Canyon));
    public static readonly Trait Forest = Named(nameof(Forest));
    public static readonly Trait Snow = Named(nameof(Snow));
    public static readonly Trait ScenicStop = Named(nameof(ScenicStop));
    public static readonly Trait Transition = Named(nameof(Transition));
    public static readonly Trait Camp = Named(nameof(Camp));
    public static readonly Trait ConcertStop = Named(nameof(ConcertStop));

    /// <summary>What is put down there goes along with it.</summary>
    public static readonly Trait TakesThings = Named(nameof(TakesThings));

    /// <summary>Of somebody who leaves the road with the piece on which he stands.</summary>
    public static readonly Trait DestroyWithModule = Named(nameof(DestroyWithModule));

    // Of what may come next on the trip.
    public static readonly Trait NextTimeOfDay = Named(nameof(NextTimeOfDay));
    public static readonly Trait FirstDrive = Named(nameof(FirstDrive));

    public static IReadOnlyList<Trait> Landscapes { get; } = [Canyon, Forest, Snow];

    private static Trait Named(string name) => new() { Name = $"Road{name}" };
}
