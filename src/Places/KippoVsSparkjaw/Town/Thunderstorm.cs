using System.Collections;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Three bolts strike the windmill. In their light stands somebody who enjoys it.</summary>
public sealed class Thunderstorm : Component
{
    private const float SecondsOfFlash = 0.32f;
    private const float SecondsInTheDark = 0.45f;
    private const float SecondsOfGloating = 1.7f;
    private const string Bolts = "sfx_Zbv_kvs_sparkjaw_zaps";

    /// <summary>Each is seen for a moment.</summary>
    [Required] public List<SceneObject> bolts = [];

    /// <summary>Goes white when a bolt strikes.</summary>
    [Required] public Image? darkness;
    [Required] public Animator? villain;

    /// <summary>He has something to laugh about.</summary>
    public DesignerEvent onLaugh = new();
    public DesignerEvent onDone = new();

    public void Strike() => StartRoutine(Storm());

    protected override void OnStart()
    {
        bolts.ForEach(static bolt => bolt.SetActive(false));
        villain!.SceneObject.SetActive(false);
    }

    private IEnumerator Storm()
    {
        Color dark = darkness!.color;
        foreach (SceneObject bolt in bolts)
        {
            bolt.SetActive(true);
            Transform.PlaySound(Bolts);
            darkness.color = Color.White.WithAlpha(0.6f);
            yield return Wait.Seconds(SecondsOfFlash / 4);
            darkness.color = dark.WithAlpha(dark.A / 2);
            villain!.SceneObject.SetActive(true);
            yield return Wait.Seconds(SecondsOfFlash);
            bolt.SetActive(false);
            darkness.color = dark;
            yield return Wait.Seconds(SecondsInTheDark);
        }

        // The clouds part, or he would gloat in the grey.
        villain!.SetTrigger(Emotions.Taunt.Start);
        darkness.color = dark.WithAlpha(dark.A / 5);
        onLaugh.Raise();
        yield return Wait.Seconds(SecondsOfGloating);
        darkness.color = Color.White.WithAlpha(0.6f);
        yield return Wait.Seconds(SecondsOfFlash / 4);
        darkness.color = dark.WithAlpha(dark.A / 5);
        Particles.ElectricBurst.Spawn(villain.Transform.Position + Vector3.UnitY, Quaternion.Identity);
        villain.SceneObject.SetActive(false);
        onDone.Raise();
    }
}
