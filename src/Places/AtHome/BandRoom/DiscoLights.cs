/*
 * Fades the room between day and disco light and drives whatever moves to the beat. Switch notes
 * when the music was toggled, and OnUpdate then moves darkness towards its target and blends the
 * lights from the remembered daylight. Shine derives beams and tile material from darkness, while
 * Beat derives tile colours, speaker size and beam angles from the time since the start. When the
 * music stops, the beat ends at once but the light still needs its time to return.
 */
using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>
/// While the music plays the room grows dark, tiles and lamps shine in turn, and speakers beat. All light comes and goes slowly,
/// so that no drumming on the boom box makes the room flash.
/// </summary>
public sealed class DiscoLights : Component
{
    public const float BeatSeconds = 0.5f;

    private const float SecondsToDim = 1;
    private const float HighestBeat = 0.16f;
    private const float BeamSwing = 16;
    private const float SecondsPerSwing = 4;

    /// <summary>How dark it is when the tiles begin to glow, and when they stop: far enough apart for two changes a second at most.</summary>
    private static readonly (float Begin, float Stop) Glow = (0.6f, 0.1f);

    private static readonly Color DarkAbove = Color.FromHex("B0A2EE");
    private static readonly Color DarkBelow = Color.FromHex("B48FD2");
    private static readonly Color Moonlight = Color.FromHex("FFE3EE");

    [Required] public DanceActivity? disco;
    [Required] public SceneLook? air;
    [Required] public Light? sun;
    [Required] public ParticleSystem? spots;
    public List<MeshRenderer> tiles = [];
    public List<Transform> speakers = [];
    public List<LineRenderer> beams = [];

    private Material tileByDay = null!;
    private Color[] beamColors = [];
    private bool isGlowing;
    private Daylight day = null!;
    private bool isOn;
    private float darkness;
    private float startedAt;
    private int lastBeat;

    protected override void OnStart()
    {
        // Daylight is read before anything is dimmed. Later blends start from this record and not
        // from the current light, so repeated fades don't add up.
        day = new Daylight(air!.ambientTop, air.ambientBottom, sun!.color, sun.intensity);
        // The first tile's material stands for all of them by day, so there must be at least one
        // tile.
        tileByDay = tiles[0].SharedMaterial!;
        beamColors = [.. beams.Select(static beam => beam.startColor)];
        // Darkness is still 0 here, which hides the beams. It needs beamColors to be filled.
        Shine();
        disco!.MusicToggled.Subscribe(Switch).AddTo(this);
    }

    protected override void OnUpdate()
    {
        float target = isOn ? 1 : 0;
        // In full daylight nothing is left to do. In full darkness the update goes on, because the
        // beat needs it.
        if (darkness == target && !isOn)
        {
            return;
        }

        darkness = Scalars.MoveToward(darkness, target, Time.Delta / SecondsToDim);
        air!.ambientTop = Color.Lerp(day.AmbientTop, DarkAbove, darkness);
        air.ambientBottom = Color.Lerp(day.AmbientBottom, DarkBelow, darkness);
        sun!.color = Color.Lerp(day.Sun, Moonlight, darkness);
        sun.intensity = float.Lerp(day.Intensity, 1.12f, darkness);
        Shine();
        if (isOn)
        {
            Beat((Time.Now - startedAt) / BeatSeconds);
        }
    }

    private void Switch(bool toOn)
    {
        isOn = toOn;
        startedAt = Time.Now;
        // No beat has this number, so beat 0 colours the tiles at once.
        lastBeat = -1;
        if (toOn)
        {
            spots!.Play();
        }
        else
        {
            spots!.Stop();
            ColorTiles(0);
            speakers.ForEach(static speaker => speaker.LocalScale = Vector3.One);
        }
    }

    private void Shine()
    {
        for (int i = 0; i < beams.Count; i++)
        {
            beams[i].SceneObject.SetActive(darkness > 0);
            // Alpha is taken from the remembered colour, or the fading would multiply itself from
            // frame to frame.
            beams[i].startColor = beamColors[i].WithAlpha(beamColors[i].A * darkness);
        }

        if (isGlowing ? darkness > Glow.Stop : darkness < Glow.Begin)
        {
            return;
        }

        isGlowing = !isGlowing;
        foreach (MeshRenderer tile in tiles)
        {
            tile.SharedMaterial = isGlowing ? Finishes.Of(Finish.Glowing) : tileByDay;
        }
    }

    private void Beat(float beats)
    {
        if ((int)beats != lastBeat)
        {
            lastBeat = (int)beats;
            ColorTiles(lastBeat);
        }

        // Biggest on the beat, then shrinking ever more slowly. At 1.3 seconds beats is 2.6: the
        // tiles are shifted by 2 and push is 1 + 0.16 * 0.4 * 0.4, about 1.026.
        float push = 1 + HighestBeat * (1 - beats % 1) * (1 - beats % 1);
        foreach (Transform speaker in speakers)
        {
            speaker.LocalScale = new Vector3(push, push, 1);
        }

        for (int i = 0; i < beams.Count; i++)
        {
            // Beats become seconds again, so a swing takes four of them. Neighbouring beams are a
            // fifth of a swing apart, and the angle stays between -28 and 4 degrees.
            float swing = MathF.Sin((beats * BeatSeconds / SecondsPerSwing + i * 0.2f) * MathF.Tau);
            beams[i].Transform.LocalEulerAngles = new Vector3(0, 0, swing * BeamSwing - 12);
        }
    }

    private void ColorTiles(int shift)
    {
        for (int i = 0; i < tiles.Count; i++)
        {
            tiles[i].Overrides.SetColor("_Color", BandRoomSet.TileColor(i, shift));
        }
    }

    private sealed record Daylight(Color AmbientTop, Color AmbientBottom, Color Sun, float Intensity);
}
