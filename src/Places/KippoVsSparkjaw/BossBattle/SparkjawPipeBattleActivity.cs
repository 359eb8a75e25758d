using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Has Sparkjaw for the whole scene, gives him to nobody, and sees to it that one stage of the battle follows the other.</summary>
public sealed class SparkjawPipeBattleActivity : BusyActivity
{
    [Required] public SparkjawPipePuzzleController? sparkjawPipePuzzleController;
    [Required] public SparkjawBossEntranceSequence? entranceSequence;
    [Required] public SparkjawDefeatSequence? defeatSequence;
    [Required] public MonoActor? sparkjawActor;

    /// <summary>He laughs whenever somebody asks him to.</summary>
    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        TakeIn(sparkjawActor!).Mark(Traits.Resident);

        // He stands where nobody could walk.
        sparkjawActor!.SwitchWalkingOff();
        SparkjawPipePuzzleController battle = sparkjawPipePuzzleController!;
        battle.InitialSequenceFinishedStream.Subscribe(_ => entranceSequence!.TriggerSequence()).AddTo(this);
        entranceSequence!.SparkjawEntered.Subscribe(_ => battle.SparkjawEntered()).AddTo(this);
        entranceSequence.SparkjawFinished.Subscribe(_ => battle.FinishedSparkjawEntrance()).AddTo(this);
        battle.PuzzleCompletedStream.Subscribe(_ =>
        {
            entranceSequence.SparkjawDefeated();
            defeatSequence!.TriggerSequence();
        }).AddTo(this);
        defeatSequence!.SparkjawExited.Subscribe(_ => battle.SparkjawExited()).AddTo(this);
    }
}
