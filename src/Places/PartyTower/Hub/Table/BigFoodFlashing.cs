/*
 * Takes the lamps from the pool on waking, sets them all to the starting state, and hands them to
 * a chase pattern whenever a flash is asked for.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>The giant table's lamps: one lit lamp runs round its edge.</summary>
public sealed class BigFoodFlashing : Component, IFlashable
{
    public float flashInterval = 0.3f;
    public bool lightsIsActiveOnStart;
    [Required] public GameObjLightsPool? lightShowPool;

    /// <summary>
    /// Empty until OnWake, so SetAllLights does nothing before that.
    /// </summary>
    private IReadOnlyList<SceneObject> lights = [];

    public Observable<Unit> Flash() => FlashPatterns.Chase(lights, flashInterval, static (light, state) => light.SetActive(state));

    public void SetAllLights(bool state)
    {
        foreach (SceneObject light in lights)
        {
            light.SetActive(state);
        }
    }

    protected override void OnWake()
    {
        lights = lightShowPool!.Glows;
        SetAllLights(lightsIsActiveOnStart);
    }
}
