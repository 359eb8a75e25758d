using R3;

namespace Bravonauts.Places.Funfair;

internal sealed partial class TargetPracticeActivity
{
    [Authored]
    internal sealed class Level
    {
        [Required] public List<Round> rounds = [];
    }

    [Authored]
    internal sealed class Round
    {
        [Required] public List<TargetDefinition> targets = [];
    }

    [Authored]
    internal sealed class TargetDefinition
    {
        /// <summary>Units a second towards the left; 0 for a brick that stays where it lands.</summary>
        public float speed;

        /// <summary>Above its place on the line.</summary>
        [Required] public Transform? spawnPoint;
    }

    /// <summary>A hero with a water gun.</summary>
    [Authored]
    internal sealed class ShootingStation
    {
        [Required] public MonoActor? actor;
        [Required] public MonoActor? watergun;

        /// <summary>The gun's muzzle.</summary>
        [Required] public Transform? spawnPoint;

        /// <summary>The hero looks there while there is nothing to aim at.</summary>
        [Required] public Transform? idlePoint;

        public bool IsFacingTarget { get; set; }

        /// <summary>From the tap until the water has arrived.</summary>
        public bool IsShooting { get; set; }

        public SerialDisposable TurningBack { get; } = new();
    }

    /// <summary>Which round comes next. The last one is played again and again.</summary>
    [Authored]
    internal sealed class LevelProgression
    {
        [Required] public List<Level> levels = [];

        private readonly Subject<(int Level, int Round)> rounds = new();
        private IEnumerator<(int Level, int Round)>? levelEnumerator;

        public Observable<(int Level, int Round)> RoundStream => rounds;

        public Round this[int level, int round] => levels[level].rounds[round];

        public void Next()
        {
            levelEnumerator ??= Levels().GetEnumerator();
            levelEnumerator.MoveNext();
            Log.Info($"Next {levelEnumerator.Current}");
            rounds.OnNext(levelEnumerator.Current);
        }

        public IEnumerable<(int Level, int Round)> Levels()
        {
            for (int level = 0; level < levels.Count; level++)
            {
                for (int round = 0; round < levels[level].rounds.Count; round++)
                {
                    Log.Info($"Spitting {(level, round)}");
                    yield return (level, round);
                }
            }

            while (true)
            {
                yield return (levels.Count - 1, levels[^1].rounds.Count - 1);
            }
        }
    }
}
