/*
 * Lets a RestlessChild play in bouts of ten seconds, each followed by a rest, while a RollCall and
 * a GrowthWatch check the stage in between. The roll call gets to know the toys before the child
 * touches them, so that later checks have something to compare with. A Breakage from any of this
 * is thrown on with the time, the seed, the window and the child's last deeds.
 */
namespace Rehearsals;

/// <summary>A restless child plays, with short rests in which its toys are looked after.</summary>
internal sealed class RestlessHour(Rehearsal rehearsal, Options options)
{
    private const float BoutSeconds = 10;
    private const float RestSeconds = 2.5f;
    private const int BoutsBetweenRollCalls = 12;
    private const int BoutsBetweenShapes = 5;
    private const int TapsOnGround = 8;

    /// <summary>Somebody pulls at the window's edge.</summary>
    private static readonly (int Width, int Height)[] Shapes = [(960, 720), (1680, 720), (1280, 720), (600, 720)];

    public void Play()
    {
        var child = new RestlessChild(rehearsal.Stage, options.Seed) { HasWhims = true };
        var rollCall = new RollCall(rehearsal);
        var growth = new GrowthWatch(rehearsal.Stage);
        try
        {
            rollCall.GetToKnow();
            rollCall.PatAll();
            new GroundTour(rehearsal, new RandomSource(options.Seed)).Walk(TapsOnGround);
            // Restless is in minutes: 3 give 3 * 60 / 10 = 18 bouts, and however little is asked
            // for, one is played.
            int bouts = Math.Max(1, (int)MathF.Round(options.Restless * 60 / BoutSeconds));
            int last = bouts;
            for (int bout = 1; bout <= last; bout++)
            {
                for (int frame = 0; frame < BoutSeconds * Clock.FramesPerSecond; frame++)
                {
                    child.Act();
                    rehearsal.Step();
                }

                // Fingers finish what they began but get nothing new, or the checks would meet
                // them still down.
                while (child.IsBusy)
                {
                    rehearsal.Step();
                }

                rehearsal.Step(RestSeconds);
                if (bout % BoutsBetweenShapes == 0)
                {
                    // Bout 5 takes entry 1, 1680x720, and bout 20 comes round to entry 0.
                    rehearsal.Size = Shapes[bout / BoutsBetweenShapes % Shapes.Length];
                }

                growth.Look();
                if (bout % BoutsBetweenRollCalls == 0 || bout == last)
                {
                    rollCall.Check();
                }

                // Suspected growth doubles the play, but only once, as bout equals bouts a single
                // time. After 18 bouts, 19 to 36 follow before Judge.
                if (bout == bouts && growth.IsSuspicious)
                {
                    last = bouts * 2;
                }
            }

            growth.Judge();
        }
        catch (Breakage breakage)
        {
            double now = rehearsal.Stage.Clock.RealNow.TotalSeconds;
            throw new Breakage($"{breakage.Message}\nThat was at {now:0.00} s with seed {options.Seed}, in a window of {rehearsal.Size.Width}x{rehearsal.Size.Height}. What the child did last:\n{child.LastDeeds}");
        }
    }
}
