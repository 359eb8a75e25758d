/*
 * Turns the phases of the game into a spectator's gestures: OnStart listens to the game, AnswerTo
 * picks the move, and the animator gets its trigger after a short wait. A touch is answered at
 * once.
 */
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Sits by the rail, rejoices at every wall that Zuvia passes, and holds its breath when one catches her.</summary>
public sealed class Audience : Component
{
    private const float MostDelay = 0.4f;

    [Required] public HoleInTheWallActivity? game;
    [Required] public Animator? animator;

    protected override void OnStart()
    {
        game!.Now.Subscribe(now =>
        {
            if (AnswerTo(now) is { } move)
            {
                // Each answer draws its own delay, so that a row of spectators doesn't move as
                // one.
                After.Seconds(Rng.Range(0, MostDelay)).Subscribe(_ => animator!.SetTrigger(move.Start)).AddTo(this);
            }
        }).AddTo(this);
        Get<ITouchInputComponent>()?.OnPointerDown.Subscribe(_ => animator!.SetTrigger(Emotions.Happy.Start)).AddTo(this);
    }

    private static Move? AnswerTo(HoleInTheWallActivity.Phase now) => now switch
    {
        HoleInTheWallActivity.Phase.Passing or HoleInTheWallActivity.Phase.Finale => Emotions.Cheer,
        HoleInTheWallActivity.Phase.Failing => Emotions.Amazed,
        _ => null,
    };
}
