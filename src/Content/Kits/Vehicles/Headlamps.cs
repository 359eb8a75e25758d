using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>In dark places they light the way as long as somebody sits in the vehicle. They look along the z axis.</summary>
public sealed class Headlamps : Component
{
    private const float Reach = 6;
    private const int Bits = 6;

    /// <summary>A sky with less light than this is dark: at night, in space and on a stage.</summary>
    private const float Dark = 0.25f;

    private static readonly Color Shine = Color.FromHex("FFE3A0");

    [Required] public ComposablePeggedActivity? seats;

    private SceneObject light = null!;

    protected override void OnStart()
    {
        Color sky = Stage.Get<Lighting>().Look.skyTop;
        if ((sky.R + sky.G + sky.B) / 3 >= Dark)
        {
            // A scene without any lamp is drawn faster, even if they never go on.
            Enabled = false;
            return;
        }

        light = new SceneObject("Light", Transform);
        light.Transform.LocalEulerAngles = new Vector3(7, 0, 0);
        light.Add<Lamp>(lamp =>
        {
            lamp.color = Shine;
            lamp.intensity = 1.1f;
            lamp.reach = Reach;
            lamp.angle = 70;
        });
        light.Add<LineRenderer>(beam =>
        {
            (beam.SharedMaterial, beam.useWorldSpace, beam.addsLight) = (EffectPictures.Beam, false, true);
            (beam.startWidth, beam.endWidth) = (0.3f, 2.2f);
            (beam.startColor, beam.endColor) = (Shine.WithAlpha(0.5f), Shine.WithAlpha(0));
            beam.SetPoints([.. Enumerable.Range(0, Bits + 1).Select(i => new Vector3(0, 0, Reach * 0.7f * i / Bits))]);
        });
        light.SetActive(false);
    }

    protected override void OnUpdate() => light.SetActive(seats!.snapPegs.Exists(static seat => !seat.IsEmpty()));
}
