/*
 * Turns tables of postures, actions and moves into the layers, states and transitions of one
 * animator controller. Build first declares the parameters, taking switches and triggers from the
 * same tables that later make the states, so a new row brings its own parameter along. AddPostures
 * then runs twice, for the whole body and for the legs alone, with AddMoves in between. Both runs
 * make the same transitions for walking, leaps and lasting postures, which keeps the two layers
 * together, but only the first adds fidgets, faces, sounds and reports.
 */
using System.Reflection;
using Bravonauts.Casting;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using quillory.bulkavalorix.sound;

namespace Bravonauts.Content.Animation;

/// <summary>
/// The animator controller that all figures share. From the bottom up: the posture of the whole body; moves, which may take over
/// any of it; the posture's legs once more, so that who waves in a seat stays seated; full hands; the head.
/// </summary>
public static class BaseCharacter
{
    /// <summary>All that a figure can be asked to do: the public moves of these groups.</summary>
    public static readonly IReadOnlyList<Move> Moves = new[] { typeof(Emotions), typeof(Actions), typeof(LineTricks), typeof(ArmTricks),
        typeof(Smashing), typeof(Stunts), typeof(Dances), typeof(MusicMaking), typeof(ShieldTricks), typeof(SpaceWork), typeof(WinterWork) }
        .SelectMany(group => OwnTypes.FieldsOf(group, BindingFlags.Public | BindingFlags.Static))
        .Select(member => member.GetValue(null))
        .OfType<Move>()
        .ToArray();

    /// <summary>
    /// These three are reported by states of the "Posture" layer, through AnimationStateEmitter.
    /// The names here are those of the ids: the state that reports Sleeping is itself called
    /// "Sleeping", not "Sleep".
    /// </summary>
    public static readonly AnimatorStateId Walking = new() { Name = "Walk" };
    public static readonly AnimatorStateId Running = new() { Name = "Run" };
    public static readonly AnimatorStateId Sleeping = new() { Name = "Sleep" };

    /// <summary>When a foot comes down, in each round of walking and running.</summary>
    public static readonly IReadOnlyList<float> Steps = [0.02f, 0.52f];

    /// <summary>When a sleeper breathes out.</summary>
    public const float Puff = 0.5f;

    /// <summary>Postures of those whom nothing holds. Who touches down has finished with them.</summary>
    private static readonly string[] InTheAir = ["isFlying", "isInStunt", "isFalling"];

    /// <summary>
    /// Takes the place of the usual 0.15 when the sleeping posture begins, in both posture layers,
    /// so that the legs settle as slowly as the rest.
    /// </summary>
    private const float SecondsToNodOff = 1.1f;

    /// <summary>How much of the first round of a lasting posture counts as its beginning.</summary>
    private const float FirstShare = 0.4f;

    /// <summary>What lasts as long as a switch is on, with the face for its beginning and the one for the rest. The first that is on wins.</summary>
    private static readonly (string Switch, string Name, Motion Motion, FacialExpressionPresetSo? FirstFace, FacialExpressionPresetSo? Face)[] LastingPostures =
    [
        ("isHanging", "Hanging", Postures.Hanging, Expressions.Surprised, Expressions.Surprised),
        ("isFallingFromWeb", "Descending", LineTricks.Descending, Expressions.Happy, Expressions.Happy),
        ("isWebSwing", "Riding a line", LineTricks.Riding, Expressions.Happy, Expressions.Happy),
        ("isFlying", "Flying", Stunts.Flying, Expressions.Happy, Expressions.Happy),
        ("isPushingSpaceShuttle", "Pushing", SpaceWork.Pushing, Expressions.Landing, Expressions.Heroic),
        ("isSuperJumping", "Super jumping", Stunts.DivingFistsFirst, Expressions.Shouting, Expressions.Heroic),
        ("isInSuperJumpFlightPose", "Great leap", WinterWork.GreatLeap, Expressions.Shouting, Expressions.Heroic),
        ("isSuperJumpReadyPose", "Ready to leap", WinterWork.ReadyToLeap, Expressions.Heroic, Expressions.Heroic),
        ("isInStunt", "In a stunt", Stunts.Falling, Expressions.Laughing, Expressions.Happy),
        ("isWindblown", "Windblown", Postures.Windblown, Expressions.Surprised, Expressions.Laughing),
        ("isFalling", "Falling", Stunts.Helpless, Expressions.Scared, Expressions.Scared),
        ("isSleeping", "Sleeping", Postures.Sleeping, Expressions.Sleepy, Expressions.Asleep),
        ("isReclining", "Reclining", Postures.Reclining, Expressions.Laughing, Expressions.Happy),
        ("isDrivingMotorbike", "Riding a motorbike", StreetWork.Riding, Expressions.Shouting, Expressions.Happy),
        ("isSkating", "Skating", Postures.Skating, Expressions.Happy, null),
        ("isSkiing", "Skiing", Postures.Skiing, Expressions.Laughing, Expressions.Happy),
        ("isCarried", "Carried", SpaceWork.Carried, Expressions.Laughing, Expressions.Happy),
        ("isFloatingInSpace", "Floating", SpaceWork.Floating, Expressions.Surprised, Expressions.Worried),
        ("isSitting", "Sitting", Postures.Sitting, Expressions.Happy, null),
        ("isStruggling", "Struggling", Postures.Struggling, Expressions.Landing, Expressions.Landing),
        ("isStraining", "Straining", Postures.Straining, Expressions.Worried, Expressions.Worried),
        ("isBentFwd", "Bent forward", Postures.BentForward, Expressions.Heroic, Expressions.Happy),
        ("isDancing", "Dancing", Dances.OnAndOn, Expressions.Laughing, Expressions.Happy),
    ];

    /// <summary>What the arms do as long as a switch is on.</summary>
    private static readonly (string Switch, Clip Clip, FacialExpressionPresetSo? Face)[] LastingActions =
    [
        ("isShooting_RightHand", LineTricks.PullingRight, null),
        ("isShooting_LeftHand", LineTricks.PullingLeft, null),
        ("isDrinking", Actions.Sipping, null),
        ("isOnSwing", Postures.HoldingRopes, Expressions.Happy),
        ("isSliding", Postures.ArmsUp, Expressions.Laughing),
        ("isDriving", Postures.Steering, Expressions.Happy),
        ("isDrivingCar", StreetWork.Cruising, Expressions.Happy),
        ("isDrivingBulldozer", StreetWork.PullingLevers, Expressions.Happy),
        ("isBeingHitByWater", StreetWork.GettingWet, Expressions.Landing),
        ("isBrushing", StreetWork.Scrubbing, Expressions.Whistling),
        ("isDrilling", SiteWork.Drilling, Expressions.Landing),
        ("isEmptyingBin", StreetWork.Emptying, Expressions.Landing),
        ("isHammering", WinterWork.Hammering, Expressions.Whistling),
        ("isPlayingPuzzlesWithBothHands", WinterWork.PuzzlingWithBothHands, Expressions.Happy),
        ("isPlayingPuzzles", WinterWork.Puzzling, Expressions.Happy),
        ("isPlayingKeyboard", MusicMaking.Keyboard, Expressions.Happy),
        ("isPlayingDrums", MusicMaking.Drums, Expressions.Laughing),
        ("isPlayingGuitar", MusicMaking.Guitar, Expressions.Happy),
        ("isSinging", MusicMaking.Singing, Expressions.Singing),
        ("isPlayingTrumpet", MusicMaking.Trumpet, Expressions.Whistling),
        ("isPlayingMaracas", MusicMaking.Maracas, Expressions.Laughing),
        ("isPlayingCymbals", MusicMaking.Cymbals, Expressions.Happy),
        ("isConducting", MusicMaking.Conducting, Expressions.Happy),
        ("isHoldingUp", Postures.HoldingUp, null),
    ];

    /// <summary>Of figures on two legs.</summary>
    public static AnimatorController Controller => BodyPlan.Upright.Controller;

    /// <summary>
    /// Layers lie on one another in the order in which they are added here, so the order of these
    /// calls decides what covers what.
    /// </summary>
    internal static AnimatorController Build(Repertoire repertoire)
    {
        // The two floats that start at 1 are speeds of states, "Falling" and "Idle"; at 0 those
        // would stand still until game code set them. Triggers are made distinct because moves may
        // share one, as Shoot and ShootInAir share "StopShootingArm".
        AnimatorController controller = new AnimatorController { Name = "BaseCharacterAnimatorController" }
            .Floats("walkSpeed", "flightModeBlend", "flightBreakBlend", "hangingMood", "motorbikeSnapOffProgress", "idleOffset",
                Dances.Choice, Manners.Parameter)
            .Float("fallAnimSpeed", 1)
            .Float("idlePace", 1)
            .Bools([.. LastingPostures.Select(posture => posture.Switch), .. LastingActions.Select(action => action.Switch)])
            .Triggers([.. Leaps.All.Concat(Fidgets.All).Concat(Moves).SelectMany(move => new[] { move.Start, move.Stop }).Distinct()]);
        AddPostures(controller.AddLayer("Posture"), repertoire, isWhole: true);
        AddMoves(controller.AddLayer("Body"), repertoire);
        // Has to come after "Body", or the legs of a move would cover those of the seat. It is
        // limited to the bones that bear the body, which leaves the arms of the move below in
        // sight.
        AddPostures(controller.AddLayer("Legs").Only([.. repertoire.Bearers]), repertoire, isWhole: false);
        Holding.Add(controller, repertoire);
        Looking.Add(controller);
        return controller;
    }

    /// <param name="isWhole">Or only what bears the body: it repeats what all of it does, and leaves it to report.</param>
    private static void AddPostures(AnimatorLayer layer, Repertoire repertoire, bool isWhole)
    {
        // Among the legs alone this state has no motion, so a move or a fidget made while standing
        // keeps its own legs.
        AnimatorState stand = layer.AddState("Idle", isWhole ? repertoire.Of(Postures.Idle) : null);
        (stand.SpeedParameter, stand.OffsetParameter) = ("idlePace", "idleOffset");
        AnimatorState walk = layer.AddState("Walk", In(Postures.Walk));
        // Walking and running play the same motion. The states are apart for the sake of their ids
        // and the face of the runner, which is why the change between them takes no time and keeps
        // the step.
        AnimatorState run = layer.AddState("Run", In(Postures.Walk));
        stand.To(walk).WhenAbove("walkSpeed", 0.02f).Over(0.1f);
        // Running begins above 2.6 and ends below 2.4. In the gap the state stays as it is: at 2.5
        // a walker goes on walking and a runner running, so a speed that wavers there does not
        // switch back and forth.
        walk.To(run).WhenAbove("walkSpeed", 2.6f).Over(0).InStep();
        walk.To(stand).WhenBelow("walkSpeed", 0.02f).Over(repertoire.SecondsToSettle);
        run.To(walk).WhenBelow("walkSpeed", 2.4f).Over(0).InStep();
        // The legs have no fidgets, so after a fall they go straight to "Idle", whose missing
        // motion lets the fidget of the whole body show its own legs.
        AnimatorState afterFall = isWhole ? AddFidgets(layer, repertoire, stand, walk) : stand;
        // Found among the leaps and needed by the lasting postures further down, so the leaps have
        // to be added first. Each run of this method finds the state of its own layer.
        AnimatorState? touchDown = null;
        foreach (Move leap in Leaps.All)
        {
            AnimatorState state = layer.AddState(leap.Clip.Name, In(repertoire.Source(leap)));
            touchDown = leap == Leaps.TouchDown ? state : touchDown;
            Report(state, leap.Id);
            ShowFaceOf(leap, state);
            AnimatorTransition way = layer.AnyTo(state).When(leap.Start).Over(0.08f);
            if (leap != Leaps.Land)
            {
                // Lets a leap start over while it is still playing. Land is left out and runs on.
                way.Again();
            }

            state.To(stand).When(leap.Stop).Over(0.08f);
            // Only whether there is a next move counts here, not which: any leap that has one
            // leads to the fidget that shakes off the fall, and the others to standing.
            state.To(leap.Next == null ? stand : afterFall).AtEnd().Over(0.12f);
        }

        // Collects the switches of the rows already done. Their order in LastingPostures is thus
        // their rank, and moving a row changes which posture wins.
        List<string> stronger = [];
        foreach ((string condition, string name, Motion motion, FacialExpressionPresetSo? firstFace,
            FacialExpressionPresetSo? face) in LastingPostures)
        {
            // Who hangs on a line turns over with legs and all.
            AnimatorState state = layer.AddState(name, !isWhole && motion == LineTricks.Riding ? null : In(motion));
            AnimatorTransition way = layer.AnyTo(state).When(condition).Over(motion == Postures.Sleeping ? SecondsToNodOff : 0.15f);
            // While the touch-down plays, a switch for being in the air that is still on does not
            // pull the figure out of it. Other postures may cut it short.
            way.Spare(InTheAir.Contains(condition) ? touchDown : null);
            // Without these conditions two switches that are on together would both claim the
            // layer. "isWebSwing", the third row, needs "isHanging" and "isFallingFromWeb" to be
            // off; "isDancing", the last of 23, needs 22 others to be off.
            stronger.ForEach(other => way.WhenNot(other));
            // Only now, after the row has its conditions, or it would forbid itself.
            stronger.Add(condition);
            state.To(stand).WhenNot(condition).Over(0.2f);
            if (condition == "isFalling")
            {
                state.SpeedParameter = "fallAnimSpeed";
            }

            Report(state, motion == Postures.Sleeping ? Sleeping : null);
            if (isWhole)
            {
                AddFaces(state, firstFace, face);
            }
        }

        Report(walk, Walking);
        Report(run, Running);
        if (isWhole)
        {
            AddSteps(walk);
            AddSteps(run);
            // A runner looks happy only after the first 0.4 of a round, so a short dash leaves the
            // face alone.
            run.Hook(() => new MoodOfState(Expressions.Happy, from: FirstShare));
        }

        // Every motion but that of "Idle" passes through here: whole for the first run, and cut
        // down to what bears the body for the legs.
        Motion? In(Motion motion) => isWhole ? repertoire.Of(motion) : repertoire.Bearing(motion);

        void Report(AnimatorState state, AnimatorStateId? id)
        {
            if (isWhole && id != null)
            {
                // Each of these states exists in two layers. Reporting from the whole body alone
                // keeps one change from being announced twice.
                state.Hook(() => new AnimationStateEmitter(id));
            }
        }

        void ShowFaceOf(Move move, AnimatorState state)
        {
            if (isWhole)
            {
                AddFace(move, state);
            }
        }
    }

    /// <summary>Answers with the one that follows a fall.</summary>
    private static AnimatorState AddFidgets(AnimatorLayer layer, Repertoire repertoire, AnimatorState stand, AnimatorState walk)
    {
        // Fidgets start from standing only, not from any state, so a trigger cannot break into a
        // walk or a leap. Setting off ends them faster, over 0.12, than their own end does, over
        // 0.25.
        foreach (Move fidget in Fidgets.All)
        {
            AnimatorState state = layer.AddState(fidget.Clip.Name, repertoire.Of(fidget.Clip));
            AddFace(fidget, state);
            stand.To(state).When(fidget.Start).Over(0.25f);
            state.To(walk).WhenAbove("walkSpeed", 0.02f).Over(0.12f);
            state.To(stand).When(fidget.Stop).Over(0.2f);
            state.To(stand).AtEnd().Over(0.25f);
        }

        // Throws unless exactly one state has this name, so ShakeOff has to be among Fidgets.All.
        // The leaps are added to the layer only after this search.
        return layer.States.Single(state => state.Name == Fidgets.ShakeOff.Clip.Name);
    }

    /// <summary>
    /// With two different faces the first lasts until 0.4 and the second takes over there: a
    /// sleeper is Sleepy, then Asleep. If both are the same, as for "isHanging", one mood holds
    /// from 0. If the later one is null, as for "isSitting", the first ends at 0.4 and nothing
    /// follows.
    /// </summary>
    private static void AddFaces(AnimatorState state, FacialExpressionPresetSo? first, FacialExpressionPresetSo? later)
    {
        if (later != null)
        {
            state.Hook(() => new MoodOfState(later, from: first == later ? 0 : FirstShare));
        }

        if (first != null && first != later)
        {
            state.Hook(() => new MoodOfState(first, until: FirstShare));
        }
    }

    private static void AddFace(Move move, AnimatorState state)
    {
        if (move.Face is { } face)
        {
            state.Hook(() => new MoodOfState(face, move.FaceTime.From, move.FaceTime.Until));
        }

        // Passing faces are hooked onto the same state beside the main one, each with its own
        // stretch of time, and work for a move without a main face too.
        foreach ((FacialExpressionPresetSo passing, float from, float until) in move.PassingFaces)
        {
            state.Hook(() => new MoodOfState(passing, from, until));
        }
    }

    /// <summary>
    /// The number of sounds follows Steps, but their times are handed over one by one, so a third
    /// step needs a line of its own here. Retriggering on each loop keeps the steps sounding after
    /// the first round.
    /// </summary>
    private static void AddSteps(AnimatorState state) => state.Hook(() => new ValorixAnimatorStateSounds
    {
        RetriggerWhenStateLoops = true,
        playMultiAnimTimeSounds = true,
        numOfMultiSoundsToPlay = Steps.Count,
        whenToStartMultiSound1 = Steps[0],
        whenToStartMultiSound2 = Steps[1],
        MultiSoundsTimedId = SoundIds.Step,
    });

    /// <summary>The states "Idle", "Walk" and "Falling" show nothing themselves: game code asks for them to see whether a figure is busy.</summary>
    private static void AddMoves(AnimatorLayer layer, Repertoire repertoire)
    {
        AnimatorState idle = layer.AddState("Idle");
        AnimatorState walk = layer.AddState("Walk");
        AnimatorState falling = layer.AddState("Falling");
        // Only "Idle" and "Walk" lead to "Falling", so an action or a move that is under way is
        // not ended by a fall. The three have no motion, hence nothing to blend and no time for
        // the change.
        idle.To(falling).When("isFalling").Over(0);
        walk.To(falling).When("isFalling").Over(0);
        falling.To(idle).WhenNot("isFalling").Over(0);
        foreach ((string condition, Clip clip, FacialExpressionPresetSo? face) in LastingActions)
        {
            AnimatorState state = layer.AddState(clip.Name, repertoire.Of(clip));
            if (face != null)
            {
                state.Hook(() => new MoodOfState(face));
            }

            // Actions begin only from "Idle" or "Walk", so a switch never breaks into a move; if
            // it is still on when the move has returned to "Idle", the action begins then. Unlike
            // postures they have no rank once begun: each stays until its own switch goes off or a
            // move takes over.
            idle.To(state).When(condition);
            walk.To(state).When(condition);
            state.To(idle).WhenNot(condition).Over(0.15f);
        }

        // Walking counts from the slightest speed here: at 0.01 this layer is in "Walk" while the
        // posture still stands, since that waits for more than 0.02.
        idle.To(walk).WhenAbove("walkSpeed", 0).Over(0);
        walk.To(idle).WhenBelow("walkSpeed", 0.0001f).Over(0);
        // All states are made before any is linked, since a move may lead to one further down the
        // list. A move listed twice would throw here, and a next move that is missing from Moves
        // would throw at the lookup below.
        Dictionary<Move, AnimatorState> states =
            Moves.ToDictionary(move => move, move => layer.AddState(move.Clip.Name, repertoire.Of(repertoire.Source(move))));
        foreach ((Move move, AnimatorState state) in states)
        {
            state.Hook(() => new AnimationStateEmitter(move.Id));
            AddFace(move, state);
            // From any state, so a move may cut off another move or a lasting action.
            layer.AnyTo(state).When(move.Start).Over(0.1f);
            state.To(idle).When(move.Stop).Over(move.SecondsToStop);
            // A looping move has no end of its own: it goes on until its stop trigger or another
            // move.
            if (!move.Clip.Loops)
            {
                state.To(move.Next == null ? idle : states[move.Next]).AtEnd().Over(0.15f);
            }
        }
    }
}
