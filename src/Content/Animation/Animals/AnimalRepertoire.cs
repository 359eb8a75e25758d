/*
 * Maps each motion asked of an upright figure to one an animal's body can do. A subclass writes
 * its own postures in Author and seven short gestures as methods taking a length; AuthorAll joins
 * both into one table on the first call of Of. Later calls only look up that table, and what it
 * lacks becomes a nod or stillness.
 */
namespace Bravonauts.Content.Animation.Animals;

/// <summary>
/// All that is asked of figures, for bodies without hands: many requests come down to few answers, and for the rest there is a nod.
/// </summary>
public abstract class AnimalRepertoire : Repertoire
{
    private static readonly Clip Nothing = Clip.Still("Nothing", Pose.Rest);

    private Dictionary<Motion, Motion>? clips;

    public sealed override bool HasHands => false;

    /// <summary>
    /// A missing one-shot clip gets a nod of its own length, made anew at each call; a missing loop
    /// or blend gets the still pose.
    /// </summary>
    public sealed override Motion Of(Motion upright) =>
        (clips ??= AuthorAll()).TryGetValue(upright, out Motion? own) ? own : upright is Clip { Loops: false } clip ? Nod(clip.Length) : Nothing;

    /// <summary>The postures, leaps and habits.</summary>
    protected abstract Dictionary<Motion, Motion> Author();

    protected abstract Clip Greet(float seconds);

    protected abstract Clip Rejoice(float seconds);

    protected abstract Clip Laugh(float seconds);

    protected abstract Clip Despond(float seconds);

    protected abstract Clip Threaten(float seconds);

    protected abstract Clip TakeFright(float seconds);

    /// <summary>At whatever others would throw, lift or hit.</summary>
    protected abstract Clip Lunge(float seconds);

    protected abstract Clip Nod(float seconds);

    private Dictionary<Motion, Motion> AuthorAll()
    {
        // Comes first, because the answers below are added to its table with Add, which throws if
        // Author has already filled one of their keys.
        Dictionary<Motion, Motion> made = Author();
        Answer(Greet, Emotions.Wave, Emotions.Salute, Emotions.HighFiveAdult, Emotions.HighFiveChild, Emotions.Encourage,
            Emotions.AttractAttention, Actions.Serve, Actions.Conjure, LineTricks.AimRight, LineTricks.AimLeft);
        Answer(Rejoice, Emotions.Happy, Emotions.Cheer, SpaceWork.HappyAfloat);
        Answer(Laugh, Emotions.Laugh);
        Answer(Despond, Emotions.Sad, Emotions.NegativeReaction, Emotions.Disbelieve, Emotions.Impatient1, Emotions.Impatient2);
        Answer(Threaten, Emotions.Threaten, Emotions.Taunt);
        Answer(TakeFright, Emotions.FreakOut, Emotions.LoseBalance, Emotions.Amazed, Actions.Hit, SpaceWork.Panic, SpaceWork.Struggle);
        Answer(Lunge, Actions.Throw, Actions.ThrowBomb, Actions.Smash, Actions.Lift);
        // Author must have supplied these three dances as plain clips: a missing one fails the
        // lookup, a blend fails the cast.
        made.Add(Dances.OnAndOn, Dances.WithoutEnd((Clip)made[Dances.Bounce.Clip], (Clip)made[Dances.Sway.Clip], (Clip)made[Dances.Twist.Clip]));
        return made;

        void Answer(Func<float, Clip> make, params ReadOnlySpan<Move> moves)
        {
            foreach (Move move in moves)
            {
                // Each move gets its own clip, as long as the upright one it replaces.
                made.Add(move.Clip, make(move.Clip.Length));
            }
        }
    }
}
