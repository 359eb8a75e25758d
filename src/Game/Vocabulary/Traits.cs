using System.Reflection;
using Bravonauts.Casting;

namespace Bravonauts;

/// <summary>All traits: what an actor is, what it does at the moment, and which slots it can hold things in.</summary>
public static class Traits
{
    // What it is.
    public static readonly Trait Hero = Named(nameof(Hero));
    public static readonly Trait Civilian = Named(nameof(Civilian));
    public static readonly Trait Child = Named(nameof(Child));
    public static readonly Trait Villain = Named(nameof(Villain));
    public static readonly Trait Humanoid = Named(nameof(Humanoid));
    public static readonly Trait LineSlinger = Named(nameof(LineSlinger));

    /// <summary>Goes where it likes in the air.</summary>
    public static readonly Trait Flyer = Named(nameof(Flyer));

    /// <summary>Belongs where it is: a seller to the counter, a fish to its school.</summary>
    public static readonly Trait Resident = Named(nameof(Resident));

    /// <summary>Goes about with somebody who leads.</summary>
    public static readonly Trait Follower = Named(nameof(Follower));
    public static readonly Trait Animal = Named(nameof(Animal));
    public static readonly Trait Food = Named(nameof(Food));
    public static readonly Trait Drink = Named(nameof(Drink));
    public static readonly Trait Thing = Named(nameof(Thing));
    public static readonly Trait Bouncy = Named(nameof(Bouncy));
    public static readonly Trait Rotor = Named(nameof(Rotor));

    /// <summary>Stands or drives for as long as nobody wants it otherwise.</summary>
    public static readonly Trait Vehicle = Named(nameof(Vehicle));
    public static readonly Trait Pumpkin = Named(nameof(Pumpkin));
    public static readonly Trait Shield = Named(nameof(Shield));
    public static readonly Trait Camera = Named(nameof(Camera));

    public static readonly Trait Balloon = Named(nameof(Balloon));
    public static readonly Trait Umbrella = Named(nameof(Umbrella));
    public static readonly Trait Gift = Named(nameof(Gift));

    /// <summary>Comes from a stall.</summary>
    public static readonly Trait Ware = Named(nameof(Ware));

    public static readonly Trait Treasure = Named(nameof(Treasure));

    /// <summary>Soft enough to be thrown at targets, and at friends.</summary>
    public static readonly Trait Throwable = Named(nameof(Throwable));

    /// <summary>To be collected in a mission.</summary>
    public static readonly Trait Objective = Named(nameof(Objective));

    /// <summary>Of the building wall.</summary>
    public static readonly Trait Brick = Named(nameof(Brick));

    // Food whose crumbs are not just brown, and what not every animal likes.
    public static readonly Trait Cupcake = Named(nameof(Cupcake));
    public static readonly Trait Pizza = Named(nameof(Pizza));
    public static readonly Trait Fruit = Named(nameof(Fruit));
    public static readonly Trait Candy = Named(nameof(Candy));

    // Who it is.
    public static readonly Trait Kippo = Named(nameof(Kippo));
    public static readonly Trait Twirlo = Named(nameof(Twirlo));
    public static readonly Trait Driftwing = Named(nameof(Driftwing));
    public static readonly Trait Thudd = Named(nameof(Thudd));
    public static readonly Trait Zuvia = Named(nameof(Zuvia));
    public static readonly Trait Hummera = Named(nameof(Hummera));
    public static readonly Trait Pintor = Named(nameof(Pintor));
    public static readonly Trait Voltan = Named(nameof(Voltan));
    public static readonly Trait Starbrave = Named(nameof(Starbrave));
    public static readonly Trait Nightclaw = Named(nameof(Nightclaw));
    public static readonly Trait Bristle = Named(nameof(Bristle));
    public static readonly Trait Barkus = Named(nameof(Barkus));
    public static readonly Trait Cacklor = Named(nameof(Cacklor));
    public static readonly Trait Sparkjaw = Named(nameof(Sparkjaw));
    public static readonly Trait Krakoll = Named(nameof(Krakoll));
    public static readonly Trait Dunegrit = Named(nameof(Dunegrit));
    public static readonly Trait Cat = Named(nameof(Cat));
    public static readonly Trait Dog = Named(nameof(Dog));
    public static readonly Trait Rabbit = Named(nameof(Rabbit));
    public static readonly Trait Lion = Named(nameof(Lion));
    public static readonly Trait Bear = Named(nameof(Bear));
    public static readonly Trait Elephant = Named(nameof(Elephant));
    public static readonly Trait Reindeer = Named(nameof(Reindeer));
    public static readonly Trait Giraffe = Named(nameof(Giraffe));
    public static readonly Trait Bird = Named(nameof(Bird));
    public static readonly Trait Duckling = Named(nameof(Duckling));
    public static readonly Trait Fish = Named(nameof(Fish));
    public static readonly Trait Whale = Named(nameof(Whale));

    // What it does at the moment.
    public static readonly Trait Idle = Named(nameof(Idle));
    public static readonly Trait Bored = Named(nameof(Bored));
    public static readonly Trait Dragged = Named(nameof(Dragged));
    public static readonly Trait InAir = Named(nameof(InAir));
    public static readonly Trait Falling = Named(nameof(Falling));

    /// <summary>Falls from high up, and shows what it can.</summary>
    public static readonly Trait InStunt = Named(nameof(InStunt));

    /// <summary>Has just come down, and shakes itself.</summary>
    public static readonly Trait Landing = Named(nameof(Landing));

    /// <summary>Carried by a strong wind.</summary>
    public static readonly Trait Windblown = Named(nameof(Windblown));
    public static readonly Trait Floating = Named(nameof(Floating));
    public static readonly Trait Flying = Named(nameof(Flying));
    public static readonly Trait Walking = Named(nameof(Walking));

    /// <summary>Runs after a leader.</summary>
    public static readonly Trait Following = Named(nameof(Following));
    public static readonly Trait Pegged = Named(nameof(Pegged));

    /// <summary>Lies ready to be taken.</summary>
    public static readonly Trait Served = Named(nameof(Served));
    public static readonly Trait Sitting = Named(nameof(Sitting));
    public static readonly Trait Reclining = Named(nameof(Reclining));
    public static readonly Trait OnBricks = Named(nameof(OnBricks));

    /// <summary>A quick flick makes it vanish.</summary>
    public static readonly Trait FlickDestroy = Named(nameof(FlickDestroy));

    /// <summary>Put away, out of sight, until it is wanted again.</summary>
    public static readonly Trait Cached = Named(nameof(Cached));

    /// <summary>Sits on a swing and holds its ropes.</summary>
    public static readonly Trait OnSwing = Named(nameof(OnSwing));
    public static readonly Trait Sliding = Named(nameof(Sliding));

    /// <summary>Stands on ice, with a hockey stick.</summary>
    public static readonly Trait Skating = Named(nameof(Skating));

    /// <summary>Waits until the child goes on with the game, for as long as that takes.</summary>
    public static readonly Trait Waiting = Named(nameof(Waiting));

    /// <summary>Goes for something that lies there, or is what somebody goes for.</summary>
    public static readonly Trait Fetching = Named(nameof(Fetching));

    /// <summary>Goes down a slope on skis.</summary>
    public static readonly Trait Skiing = Named(nameof(Skiing));

    /// <summary>Sits at a steering wheel.</summary>
    public static readonly Trait Driving = Named(nameof(Driving));
    public static readonly Trait Sleeping = Named(nameof(Sleeping));

    /// <summary>With a jackhammer under both hands.</summary>
    public static readonly Trait Drilling = Named(nameof(Drilling));
    public static readonly Trait Dancing = Named(nameof(Dancing));

    /// <summary>Goes on from one dance to the next.</summary>
    public static readonly Trait DancingOn = Named(nameof(DancingOn));

    /// <summary>Plays whatever instrument.</summary>
    public static readonly Trait Musician = Named(nameof(Musician));
    public static readonly Trait PlayingKeyboard = Named(nameof(PlayingKeyboard));

    /// <summary>Presses buttons without a pause.</summary>
    public static readonly Trait TapsOnConsole = Named(nameof(TapsOnConsole));
    public static readonly Trait PlayingDrums = Named(nameof(PlayingDrums));
    public static readonly Trait PlayingGuitar = Named(nameof(PlayingGuitar));
    public static readonly Trait PlayingTrumpet = Named(nameof(PlayingTrumpet));
    public static readonly Trait PlayingMaracas = Named(nameof(PlayingMaracas));
    public static readonly Trait PlayingCymbals = Named(nameof(PlayingCymbals));
    public static readonly Trait Singing = Named(nameof(Singing));
    public static readonly Trait Conducting = Named(nameof(Conducting));
    public static readonly Trait HoldingItem = Named(nameof(HoldingItem));
    public static readonly Trait Swinging = Named(nameof(Swinging));
    public static readonly Trait HandUp = Named(nameof(HandUp));

    /// <summary>Keeps something pointed at a goal.</summary>
    public static readonly Trait AimingRight = Named(nameof(AimingRight));
    public static readonly Trait AimingLeft = Named(nameof(AimingLeft));

    /// <summary>Carries something wide over its head.</summary>
    public static readonly Trait HoldingPlinth = Named(nameof(HoldingPlinth));

    /// <summary>Can hardly hold what it holds.</summary>
    public static readonly Trait Stressed = Named(nameof(Stressed));

    /// <summary>Smoke rises from it.</summary>
    public static readonly Trait Smouldering = Named(nameof(Smouldering));

    // What somebody does as long as an activity wants it.
    public static readonly Trait Eating = Named(nameof(Eating));
    public static readonly Trait Drinking = Named(nameof(Drinking));
    public static readonly Trait Lifting = Named(nameof(Lifting));
    public static readonly Trait Throwing = Named(nameof(Throwing));
    public static readonly Trait Conjuring = Named(nameof(Conjuring));
    public static readonly Trait Smashing = Named(nameof(Smashing));

    // How much is left in a glass.
    public static readonly Trait BeverageFull = Named(nameof(BeverageFull));
    public static readonly Trait BeverageHalfFull = Named(nameof(BeverageHalfFull));
    public static readonly Trait BeverageEmpty = Named(nameof(BeverageEmpty));

    // The slots of an inventory.
    public static readonly Trait RightHand = Named(nameof(RightHand));
    public static readonly Trait LeftHand = Named(nameof(LeftHand));

    /// <summary>Of a place: whoever goes there stops right on it.</summary>
    public static readonly Trait ExactPlace = Named(nameof(ExactPlace));

    /// <summary>Whoever has to be saved can be put down there.</summary>
    public static readonly Trait SafeGround = Named(nameof(SafeGround));

    // What an activity is.
    public static readonly Trait GoTo = Named(nameof(GoTo));
    public static readonly Trait DragActivity = Named(nameof(DragActivity));
    public static readonly Trait Meal = Named(nameof(Meal));

    /// <summary>The hands of somebody.</summary>
    public static readonly Trait Hands = Named(nameof(Hands));
    public static readonly Trait RideActivity = Named(nameof(RideActivity));
    public static readonly Trait Director = Named(nameof(Director));

    public static IReadOnlyList<Trait> MakingMusic { get; } = [Musician, PlayingKeyboard, PlayingDrums, PlayingGuitar, Singing, Conducting];

    public static IReadOnlyList<Trait> All { get; } =
        [.. OwnTypes.FieldsOf(typeof(Traits), BindingFlags.Public | BindingFlags.Static).Select(field => field.GetValue(null)).OfType<Trait>()];

    private static Trait Named(string name) => new() { Name = name };
}
