using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>While the music plays the room grows dark, tiles and lamps shine in turn, and speakers beat.</summary>
public sealed class DiscoLights : Component
{
    public const float BeatSeconds = 0.5f;

    private const float SecondsToDim = 1;
    private const float HighestBeat = 0.16f;
    private const float BeamSwing = 16;
    private const float SecondsPerSwing = 4;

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
    private Daylight day = null!;
    private bool isOn;
    private float darkness;
    private float startedAt;
    private int lastBeat;

    protected override void OnStart()
    {
        day = new Daylight(air!.ambientTop, air.ambientBottom, sun!.color, sun.intensity);
        tileByDay = tiles[0].SharedMaterial!;
        beams.ForEach(beam => beam.SceneObject.SetActive(false));
        disco!.MusicToggled.Subscribe(Switch).AddTo(this);
    }

    protected override void OnUpdate()
    {
        float target = isOn ? 1 : 0;
        if (darkness == target && !isOn)
        {
            return;
        }

        darkness = Scalars.MoveToward(darkness, target, Time.Delta / SecondsToDim);
        air!.ambientTop = Color.Lerp(day.AmbientTop, DarkAbove, darkness);
        air.ambientBottom = Color.Lerp(day.AmbientBottom, DarkBelow, darkness);
        sun!.color = Color.Lerp(day.Sun, Moonlight, darkness);
        sun.intensity = float.Lerp(day.Intensity, 1.12f, darkness);
        if (isOn)
        {
            Beat((Time.Now - startedAt) / BeatSeconds);
        }
    }

    private void Switch(bool toOn)
    {
        isOn = toOn;
        startedAt = Time.Now;
        lastBeat = -1;
        foreach (MeshRenderer tile in tiles)
        {
            tile.SharedMaterial = toOn ? Finishes.Of(Finish.Glowing) : tileByDay;
        }

        foreach (LineRenderer beam in beams)
        {
            beam.SceneObject.SetActive(toOn);
        }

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

    private void Beat(float beats)
    {
        if ((int)beats != lastBeat)
        {
            lastBeat = (int)beats;
            ColorTiles(lastBeat);
        }

        float push = 1 + HighestBeat * (1 - beats % 1) * (1 - beats % 1);
        foreach (Transform speaker in speakers)
        {
            speaker.LocalScale = new Vector3(push, push, 1);
        }

        for (int i = 0; i < beams.Count; i++)
        {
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
