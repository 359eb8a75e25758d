/*
 * Turns the events of the tap game into reactions of the band. A hit or a solo names an
 * instrument, and the member whose actor has it hops or shines; misses are counted in a row, and a
 * hit sets the count back. Shine finds its particles by the member's index, so shines and band
 * must keep the same order.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The heroes feel what the child plays: each hops with his notes and shines in his solos. When nobody plays, they call.</summary>
internal sealed class FeelsNotes : Component
{
    private const int MissesBeforeCall = 3;
    private const float SecondsOfSolo = 8;

    [Required] public ConcertBossBattleTapActivity? game;
    [Required] public List<BandMember> band = [];

    private readonly List<ParticleSystem> shines = [];
    private int missesInRow;

    protected override void OnWake() =>
        shines.AddRange(band.Select(static member => member.snapPeg!.SceneObject.AddParticles("Solo", new Vector3(0, 2.3f, 0), solo =>
    {
        Particles.MakeNotes(solo);
        (solo.ratePerSecond, solo.speed, solo.size) = (9, (1.6f, 3), (0.25f, 0.5f));
    })));

    protected override void OnStart()
    {
        game!.Hits.Subscribe(instrument =>
        {
            missesInRow = 0;
            Hop(band.Find(member => member.actor!.Has(instrument)));
        }).AddTo(this);
        // Skip(1) drops the value sent on subscribing, which is no miss. Somebody calls at the
        // 3rd, 6th and 9th miss in a row, and so on until a hit.
        game.IconMissedRP.Skip(1).Where(_ => ++missesInRow % MissesBeforeCall == 0).Subscribe(_ => Call(band[Rng.Range(0, band.Count)])).AddTo(this);
        game.Solos.Subscribe(instrument => Shine(band.FindIndex(member => member.actor!.Has(instrument)))).AddTo(this);
    }

    private static void Hop(BandMember? player)
    {
        if (player?.actor!.GetActorComponent<IActorViewComponent>()?.View is { } look)
        {
            look.PunchScale(new Vector3(-0.1f, 0.2f, -0.1f), 0.35f, vibrato: 4);
        }
    }

    private static void Call(BandMember player)
    {
        player.actor!.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(SoundIds.Hey);
        Hop(player);
    }

    /// <summary>
    /// The index is -1 when nobody has the instrument; then nothing shines.
    /// </summary>
    private void Shine(int player)
    {
        if (player >= 0)
        {
            shines[player].Play();
            // Whichever comes first ends the shine: 8 seconds, or the solo being broken off.
            After.Seconds(SecondsOfSolo).Merge(game!.SoloBrokenOff).Take(1).Subscribe(_ => shines[player].Stop()).AddTo(this);
        }
    }
}
