namespace Engine;

/// <summary>The sun and the look of sky and air that hold at present.</summary>
public sealed class Lighting : StageSystem
{
    private readonly List<Light> lights = [];
    private readonly List<SceneLook> looks = [];
    private readonly List<Lamp> lamps = [];

    /// <summary>A scene that has no light at all gets the usual daylight. One whose lights are off is dim.</summary>
    public bool HasLights => lights.Count > 0;

    /// <summary>The brightest light that is on.</summary>
    public Light? Sun
    {
        get
        {
            Light? sun = null;
            foreach (Light light in lights)
            {
                if (light.IsOn && (sun == null || light.intensity > sun.intensity))
                {
                    sun = light;
                }
            }

            return sun;
        }
    }

    public SceneLook Look => looks.Count > 0 ? looks[^1] : SceneLook.Default;

    /// <summary>All of them, whether on or off.</summary>
    internal List<Lamp> Lamps => lamps;

    internal void Add(Lamp lamp) => lamps.Add(lamp);

    internal void Remove(Lamp lamp) => lamps.Remove(lamp);

    internal void Add(Light light) => lights.Add(light);

    internal void Remove(Light light) => lights.Remove(light);

    internal void Add(SceneLook look) => looks.Add(look);

    internal void Remove(SceneLook look) => looks.Remove(look);
}
