using System.Numerics;
using Bravonauts.SceneServices;

namespace Bravonauts.TimeOfDay;

/// <summary>
/// Gives a scene its time of day: the colours of the sky, the tint of its sprites, and who shines there. It begins with the first call.
/// Sun and moon may hang below something that moves along with the camera.
/// </summary>
public sealed class SceneLightingController : Component
{
    private const float SecondsOfProgress = 10;

    private static readonly ShaderProperty Tint = new("_Tint");
    private static readonly ShaderProperty TopColor = new("_TopColor");
    private static readonly ShaderProperty BottomColor = new("_BottomColor");

    /// <summary>In the order of the day. Of two with the same time the first one counts.</summary>
    [Required] public List<SceneLightingSettings> LightingSettingsList = [];

    /// <summary>Shared by the scene's sprites.</summary>
    [Required] public Material? tintSpriteMaterial;
    [Required] public MeshRenderer? skybox;
    public SceneObject? sun;
    public SceneObject? moon;

    /// <summary>Out with the moon.</summary>
    public List<SpriteRenderer> stars = [];

    /// <summary>The heights of who is there and of who is not.</summary>
    public float topPosition = -1.17f;
    public float bottomPosition = -10;

    /// <summary>Of the stars by day.</summary>
    public Color clearColor = Color.White.WithAlpha(0);

    /// <summary>Sun or moon on the way down: still seen, but no longer there.</summary>
    private readonly HashSet<SceneObject> setting = [];

    private Material? skyboxMaterial;
    private int current;

    public DayNightCycle CurrentTimeOfDay => LightingSettingsList[current].dayNightCycle;

    private Material SkyboxMaterial => skyboxMaterial ??= skybox!.Material;

    /// <summary>At once.</summary>
    public void Set(DayNightCycle timeOfDay)
    {
        current = IndexOf(timeOfDay);
        SceneLightingSettings mood = LightingSettingsList[current];
        KillColorChanges();
        tintSpriteMaterial!.Values.SetColor(Tint, mood.spriteTintColor);
        SkyboxMaterial.Values.SetColor(BottomColor, mood.bottomColor);
        SkyboxMaterial.Values.SetColor(TopColor, mood.topColor);
        Put(sun, mood.hasSun);
        Put(moon, mood.hasMoon);
        stars.ForEach(star => star.color = mood.hasMoon ? Color.White : clearColor);
    }

    /// <summary>To the next time of day, and from the last one to the first.</summary>
    public void ProgressDay()
    {
        current = (current + 1) % LightingSettingsList.Count;
        Transition(CurrentTimeOfDay, SecondsOfProgress);
    }

    public void ProgressDay(DayNightCycle timeOfDay)
    {
        current = IndexOf(timeOfDay);
        Transition(timeOfDay, SecondsOfProgress);
    }

    public void Transition(DayNightCycle timeOfDay, float duration)
    {
        SceneLightingSettings mood = LightingSettingsList[IndexOf(timeOfDay)];
        KillColorChanges();
        tintSpriteMaterial!.ColorTo(Tint, mood.spriteTintColor, duration);
        SkyboxMaterial.ColorTo(BottomColor, mood.bottomColor, duration);
        SkyboxMaterial.ColorTo(TopColor, mood.topColor, duration);
        Move(sun, mood.hasSun, duration);
        if (Move(moon, mood.hasMoon, duration))
        {
            stars.ForEach(star => star.ColorTo(mood.hasMoon ? Color.White : clearColor, duration));
        }
    }

    protected override void OnDestroy()
    {
        KillColorChanges();
        moon.OrNull()?.Transform.KillTweens();
        sun.OrNull()?.Transform.KillTweens();
    }

    /// <summary>They would go on when the scene is gone, and keep all of it.</summary>
    private void KillColorChanges()
    {
        Tweens.Kill(tintSpriteMaterial!);
        if (skyboxMaterial != null)
        {
            Tweens.Kill(skyboxMaterial);
        }
    }

    private int IndexOf(DayNightCycle timeOfDay) => LightingSettingsList.FindIndex(mood => mood.dayNightCycle == timeOfDay) is var index and >= 0
        ? index
        : throw new ArgumentException($"{this} has no settings for {timeOfDay}.");

    private void Put(SceneObject? light, bool isThere)
    {
        if (light.Exists())
        {
            light!.Transform.KillTweens();
            setting.Remove(light);
            light.Transform.LocalPosition = light.Transform.LocalPosition with { Y = isThere ? topPosition : bottomPosition };
            light.SetActive(isThere);
        }
    }

    /// <summary>Answers whether it rises or sets.</summary>
    private bool Move(SceneObject? light, bool isThere, float duration)
    {
        if (!light.Exists() || (light!.ActiveSelf && !setting.Contains(light)) == isThere)
        {
            return false;
        }

        light.Transform.KillTweens();
        light.SetActive(true);
        Tween<float> way = light.Transform.MoveLocalYTo(isThere ? topPosition : bottomPosition, duration);
        if (isThere)
        {
            setting.Remove(light);
        }
        else
        {
            setting.Add(light);
            way.OnComplete(() =>
            {
                setting.Remove(light);
                light.SetActive(false);
            });
        }

        return true;
    }
}
