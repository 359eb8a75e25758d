namespace Bravonauts.Places.WinterSports;

/// <summary>Something across the piste that is heard when somebody skis past.</summary>
public sealed class SoundGate : Component, ITriggerListener
{
    private static readonly Vector3 Size = new(60, 12, 2);

    public string soundGroup = "";

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.Get<Skis>() != null)
        {
            Transform.PlaySound(soundGroup);
        }
    }

    /// <param name="ways">How far down the piste, one for each gate.</param>
    public static List<SceneObject> AddAlong(Scene scene, string soundGroup, params ReadOnlySpan<float> ways)
    {
        List<SceneObject> gates = [];
        foreach (float way in ways)
        {
            SceneObject gate = scene.Create("Sound beside the piste", Piste.At(way, 0));
            gate.Layer = Layers.IgnoreRays;
            gate.Add<BoxCollider>(static box => (box.Size, box.IsTrigger) = (Size, true));
            gate.Add<SoundGate>(it => it.soundGroup = soundGroup);
            gate.SetActive(false);
            gates.Add(gate);
        }

        return gates;
    }
}
