// Short names for the kinds of behaviour that many activities ask for. A kind is an interface with all its type arguments:
// who registers a behaviour and who looks for it must name exactly the same one. Those that name something of Bravonauts.Older are only for the older activities.

/// <summary>Throws, shoots or smashes at a point.</summary>
global using IAimedBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<System.Numerics.Vector3, R3.Unit>;
/// <summary>Eats or drinks something.</summary>
global using IConsumeBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<Bravonauts.Casting.ITraitQueryable, R3.Unit>;
/// <summary>Hangs from a finger: on a plane at this depth, at this pointer, within these limits.</summary>
global using IDragBehaviour = Bravonauts.Casting.ITargetedBehaviour<(float, Engine.PointerData, System.Collections.Generic.List<Bravonauts.Casting.MovementConstraint>), bool>;
/// <summary>Plays one move and announces its moments, such as a hand that lets go.</summary>
global using IEmittingBehaviour = Bravonauts.Casting.IEphemeralBehaviour<Bravonauts.Behaviours.BehaviourEmission>;
/// <summary>Keeps turning its body to a moving point.</summary>
global using IFaceTargetBehaviour = Bravonauts.Casting.ITargetedBehaviour<R3.Observable<System.Numerics.Vector3>, bool>;
/// <summary>Floats to a point with a push to the right, not farther left or right than this. Answers whether it got there.</summary>
global using IFloatWithinBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<(System.Numerics.Vector3, float, float, float), bool>;
/// <summary>Flies after a moving point, and calls back when it has caught up.</summary>
global using IFlyAfterBehaviour = Bravonauts.Casting.ITargetedBehaviour<(R3.Observable<System.Numerics.Vector3>, System.Action<bool>), bool>;
/// <summary>Keeps following a moving point, between a nearest and a farthest distance.</summary>
global using IFollowTargetBehaviour = Bravonauts.Casting.ITargetedBehaviour<(R3.Observable<System.Numerics.Vector3>, float, float), bool>;
/// <summary>Walks to a point, or as near as this radius. Answers whether it arrived.</summary>
global using IGoToBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<(System.Numerics.Vector3, float), bool>;
/// <summary>Holds another actor at one of its own anchors.</summary>
global using IHoldActorBehaviour = Bravonauts.Casting.IHoldBehaviour<(Bravonauts.Casting.IActor, string), Bravonauts.Casting.PegActorResponse>;
/// <summary>Holds a villain on a line until it is stopped.</summary>
global using IHoldOnLineBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<Bravonauts.Older.HoldCacklorWithWebData, bool>;
/// <summary>Leaps straight up to a height in the world and comes down again.</summary>
global using ILeapBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<float, bool>;
/// <summary>Slings a line: to this point, which follows these places, while this brings the caught thing in.</summary>
global using ILineGrabBehaviour =
    Bravonauts.Casting.ITargetedEphemeralBehaviour<(System.Numerics.Vector3, R3.Observable<System.Numerics.Vector3>,
        R3.Observable<R3.Unit>), R3.Unit>;
/// <summary>Slings a line at a point and tells what it stuck to, or nothing if it was stopped before.</summary>
global using ILineShotBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<System.Numerics.Vector3, Bravonauts.Older.WebHitData?>;
/// <summary>Keeps turning its head to a moving point.</summary>
global using ILookAtTargetBehaviour = Bravonauts.Casting.ITargetedBehaviour<Engine.ReadOnlyObservableValue<System.Numerics.Vector3>, bool>;
/// <summary>Jumps or turns to a point, told apart by tags. Answers whether it got there.</summary>
global using IMoveToBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<System.Numerics.Vector3, bool>;
/// <summary>Sits on a peg with one of its anchors; the flag says whether it follows the peg's turns.</summary>
global using IPeggedBehaviour = Bravonauts.Casting.ITargetedBehaviour<(Bravonauts.Casting.ISnapPeg, string, bool), bool>;
/// <summary>Plays one move to its end: waves, laughs, falls, lands.</summary>
global using IPlayOnceBehaviour = Bravonauts.Casting.IEphemeralBehaviour<R3.Unit>;
/// <summary>Flies to a point and tells whether it got there, or what it hit.</summary>
global using IProjectileBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<System.Numerics.Vector3, Bravonauts.Older.ProjectileHitData>;
/// <summary>Walks or runs to a point, or as near as this radius; the flags say whether it runs, and whether it finds its way round things.</summary>
global using IRunToBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<(System.Numerics.Vector3, float, bool, bool), bool>;
/// <summary>Makes one of these things at a peg and puts it on another one. Answers whether it is there.</summary>
global using IServePropBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<(Bravonauts.Casting.MonoActor, Bravonauts.Casting.ISnapPeg, Bravonauts.Casting.ISnapPeg), bool>;
/// <summary>Smashes the ground and tells where.</summary>
global using ISmashGroundBehaviour = Bravonauts.Casting.IEphemeralBehaviour<(Bravonauts.Older.SmashEmission, System.Numerics.Vector3)>;
/// <summary>Plays a throw, a bite or a sip, and tells when it happens and when it is over.</summary>
global using IStagedBehaviour = Bravonauts.Casting.IEphemeralBehaviour<Bravonauts.Older.AnimationEmission>;
/// <summary>Lifts something, or makes it appear out of nothing, and tells how far that has come.</summary>
global using IStagedWorkBehaviour = Bravonauts.Casting.IEphemeralBehaviour<Bravonauts.Older.AnimationEmitterStage>;
/// <summary>Does several things in a row and tells each by its number.</summary>
global using IStepsBehaviour = Bravonauts.Casting.IEphemeralBehaviour<int>;
/// <summary>Swings to a place on a line or a long arm, and announces its moments.</summary>
global using ISwingToBehaviour =
    Bravonauts.Casting.ITargetedEphemeralBehaviour<Bravonauts.Behaviours.IWebSwingTargetable, Bravonauts.Behaviours.BehaviourEmission>;
/// <summary>
/// Gets rid of what is in a hand: thrown off over the top of the picture, or gone at once if the flag says so. Answers whether there was
/// anything.
/// </summary>
global using IThrowAwayBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<(Bravonauts.Casting.PegType, bool), bool>;
/// <summary>Goes on with something that two numbers steer, such as a blend of poses.</summary>
global using ITunedBehaviour = Bravonauts.Casting.ITargetedBehaviour<(float, float), bool>;
