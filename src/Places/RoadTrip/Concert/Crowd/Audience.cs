/*
 * Builds what shows the audience's mood: a meter with a dial, a pool of people who come to the
 * stage as points are made, and a front row of fans. AddMeter makes the meter hidden and hands its
 * holder to the game, which must therefore exist already. AddCrowd wires the crowd controller to
 * the same game and manager, and reads the game's fretboard, so that has to be set first.
 * DuckBehindStrings then watches the fretboard and lowers the fans while it is shown.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>All who listen, and the dial that shows how they like it.</summary>
internal static class Audience
{
    private static readonly Model Meter = new("Audience meter", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Cutout(Outlines.Pie(1.55f, -4, 184), 0.3f, default, Bright.Ink, round: 0.08f);
        Color[] colors = [Color.FromHex("7C6BD6"), Color.FromHex("3FB4F2"), Color.FromHex("35C4C9"), Color.FromHex("FFE14D"),
            Color.FromHex("FF8324"), Color.FromHex("EB3B36")];
        for (int i = 0; i < colors.Length; i++)
        {
            // Six slices of 30 degrees, each cut by 1.5 at both ends: the first spans 151.5 to
            // 178.5, the last 1.5 to 28.5, with gaps of 3 between neighbours.
            make.Cutout(Outlines.Pie(1.38f, 180 - (i + 1) * 30 + 1.5f, 180 - i * 30 - 1.5f), 0.1f,
                new Vector3(0, 0.04f, -0.16f), colors[i], round: 0.02f);
        }

        make.Cutout(Outlines.Pie(0.66f, 0, 180), 0.1f, new Vector3(0, 0.04f, -0.2f), Bright.Cream, round: 0.02f);
        // A part with a transform of its own, its origin at the foot of the hand, so that it turns
        // about the ball while the rest stands still.
        make.Part("Dial", new Vector3(0, 0.08f, -0.3f), dial =>
        {
            dial.CastsShadow = false;
            dial.Cutout([new(-0.1f, 0), new(0.1f, 0), new(0.03f, 1.2f), new(-0.03f, 1.2f)], 0.08f, default, Bright.White, round: 0.02f);
            dial.Ball(0.17f, default, Bright.Cherry);
        });
    });

    public static ConcertBossBattleRockOMeter AddMeter(SceneObject concert, ConcertBossBattleManager manager, ConcertBossBattleTapActivity game)
    {
        SceneObject place = new("Place for the meter", concert.Transform, new Vector3(6.2f, 5.2f, 11.3f));
        SceneObject meter = Meter.Make(place.Transform, scale: 1.2f);
        meter.AnswerTouch("sfx_concert_dial", swing: 4);
        place.SetActive(false);
        Transform dial = meter.Find("Dial")!.Transform;
        // Must be set before the component starts, because it takes this as the zero from which it
        // swings. A whole swing of 179 ends at 82 - 179 = -97.
        dial.LocalEulerAngles = new Vector3(0, 0, 82);
        game.meter = place;
        // Sits on the concert and not on the meter, so hiding the meter's holder doesn't switch it
        // off.
        return concert.Add<ConcertBossBattleRockOMeter>(it =>
            (it.concertBossBattleManager, it.concertBossBattleTapActivity, it.dial) = (manager, game, dial));
    }

    public static void AddCrowd(ConcertStage stage, ConcertBossBattleTapActivity game, IReadOnlyList<Figure> people)
    {
        SceneObject concert = stage.Concert;
        AddFans(concert, game);
        new SceneObject("Crowd", concert.Transform).Add<ConcertBossBattleCrowdController>(crowd =>
        {
            (crowd.concertBossBattleManager, crowd.concertBossBattleTapActivity) = (stage.Manager, game);
            // Rows of six, 1.4 apart, off to the side. Number 7 stands at x = 22 + 1 * 1.4 = 23.4
            // and z = -1 - 1 * 1.4 = -2.4. The controller later remembers these places as the ones
            // to send people back to.
            crowd.actorPool = [.. Enumerable.Range(0, people.Count)
                .Select(i => new ActorStateMapping { actor = ConcertStage.AddActor(concert, people[i], 22 + i % 6 * 1.4f,
                    -1 - i / 6 * 1.4f, turn: 0) })];

            // Wide, and close to the stage: farther back the strings would hide them.
            (crowd.zoneCorner1, crowd.zoneCorner2) = (Point(-7.6f, 0.7f), Point(7.6f, 2.3f));
            (crowd.stage, crowd.crowdZone, crowd.offScreenStartPoint) = (Point(-2.5f, 6), Point(0, 1), Point(12, 1));
            (crowd.crowdCheerSoundGroup, crowd.crowdBigCheerSoundGroup) = ("sfx_Zbv_crowd_small_cheers", "sfx_Zbv_crowd_wild_cheers");
            (crowd.crowdBooSoundGroup, crowd.crowdBigBooSoundGroup) = ("sfx_Zbv_crowd_boo", "sfx_Zbv_crowd_big_boo");
        });

        Transform Point(float x, float z) => new SceneObject("Point", concert.Transform, new Vector3(x, 0, z)).Transform;
    }

    /// <summary>
    /// They have come hours ago to stand in front. One sees the heads of a single row from behind: so the child looks over them at the
    /// stage, and who comes later is seen.
    /// </summary>
    private static void AddFans(SceneObject concert, ConcertBossBattleTapActivity game)
    {
        SceneObject fans = new("Fans", concert.Transform, new Vector3(0, 0, -2.7f));
        fans.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        concert.Add<DuckBehindStrings>(it => (it.fans, it.strings) = (fans, game.fretboard));
        // Twelve places 1.73 apart, from x = 9.245 down to -9.785, with a ripple of at most 0.15
        // in depth so that the row isn't straight. The half turn of their parent mirrors these
        // values.
        fans.Add<Spectators>(static it => it.places =
            [.. Enumerable.Range(0, 12).Select(static i => new Vector3((5.5f - i) * 1.73f - 0.27f, 0, 0.15f * MathF.Cos(3 * i)))]);
    }
}

/// <summary>While the strings lie before them, one would see no more of them than a hat here and there.</summary>
internal sealed class DuckBehindStrings : Component
{
    private const float Seconds = 0.4f;
    private const float Depth = 1.1f;

    [Required] public SceneObject? fans;
    [Required] public SceneObject? strings;

    /// <summary>
    /// From 0, standing, to 1, wholly down and switched off.
    /// </summary>
    private float ducked;

    protected override void OnUpdate()
    {
        float way = Time.Delta / Seconds;
        // Clamping gives exactly 0 or 1 at the ends, so the comparison below finds nothing to do
        // once they are at rest. A frame of 0.1 seconds moves it by 0.25, which is 0.275 in
        // height.
        float next = Math.Clamp(ducked + (strings!.ActiveInHierarchy ? way : -way), 0, 1);
        if (next != ducked)
        {
            ducked = next;
            // Y is overwritten, not added to, so the fans have to stand at height 0 in their
            // parent.
            fans!.Transform.LocalPosition = fans.Transform.LocalPosition with { Y = -Depth * ducked };
            fans.SetActive(ducked < 1);
        }
    }
}
