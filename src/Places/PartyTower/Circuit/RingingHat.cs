/*
 * Lights a glow in the hero's hat, with a doorbell sound and a surprised face, when a piece of the
 * puzzle has been turned and still stands wrong. AddTo makes the light and hands it to the
 * component. OnStart merges the wrong turns of the active puzzle's pieces into one stream, which
 * is thinned out and leads to Ring. While the light is on, OnLateUpdate keeps it at the hero.
 */
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A wire that was turned and is still wrong sends its current somewhere else: the hero's hat lights up and rings like a doorbell.</summary>
internal sealed class RingingHat : Component
{
    private const float SecondsOfLight = 0.9f;
    /// <summary>
    /// Longer than SecondsOfLight, so that the switch-off of one ring is over before the next ring
    /// lights up.
    /// </summary>
    private const float SecondsBetweenRings = 1.6f;

    [Required] public CircuitPuzzleFlow? flow;
    [Required] public MonoActor? hero;

    /// <summary>Follows the hat while it shines.</summary>
    [Required] public SceneObject? glow;


    public static void AddTo(Scene scene, CircuitPuzzleFlow flow, MonoActor hero)
    {
        SceneObject light = scene.Create("Light in the hat");
        light.Shine(default, TowerLook.Lemon, reach: 3.5f, strength: 1.4f, halo: 2.4f);
        scene.Create("Ringing hat").Add<RingingHat>(it => (it.flow, it.hero, it.glow) = (flow, hero, light));
    }

    protected override void OnStart()
    {
        glow!.SetActive(false);
        // Switch lets go of the old puzzle's pieces when a new one comes. Of wrong turns at 0, 1
        // and 2 seconds, the first and the last ring.
        flow!.ActivePipePuzzle.Where(static puzzle => puzzle != null)
            .Select(static puzzle => Observable.Merge(puzzle!.Pieces.Select(WrongTurns)))
            .Switch()
            .ThrottleFirst(SecondsBetweenRings)
            .Subscribe(_ => Ring())
            .AddTo(this);
    }

    protected override void OnLateUpdate()
    {
        if (glow!.ActiveSelf)
        {
            glow.Transform.Position = hero!.Place("drag");
        }
    }

    /// <summary>
    /// Pairwise needs two states, so the state found at the start never rings. The orientation is
    /// read only when the turn has ended.
    /// </summary>
    private static Observable<Unit> WrongTurns(IPuzzlePiece piece) => piece.PieceState.Pairwise()
        .Where(change => change is { Previous: PuzzlePieceState.Changing, Current: PuzzlePieceState.Free } && !piece.OrientedCorrectly.Value)
        .AsUnitObservable();

    private void Ring()
    {
        // Placed before it is switched on, or it would first shine where the last ring left it.
        glow!.Transform.Position = hero!.Place("drag");
        glow.SetActive(true);
        glow.Transform.PlaySound("sfx_phpt_doorbell");
        hero!.Get<IFacialExpressionsComponent>()
            ?.StartExpressionSequence(new()
            {
                expressions =
                [new() { expression = Content.Figures.Faces.Expressions.Surprised, duration = SecondsOfLight }]
            });
        After.Seconds(SecondsOfLight).Subscribe(_ => glow.SetActive(false)).AddTo(this);
    }
}
