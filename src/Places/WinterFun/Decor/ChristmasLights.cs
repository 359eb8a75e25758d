/*
 * Runs a string of bulbs through its three modes, and also makes the bulbs and lays them out. A
 * touch leads from OnPointerDown to TurnOn, RandomPulse or TurnOff, and all of them go through
 * BeginMode, which sets Mode, tells the listeners and raises a count. A sequence keeps the number
 * it got there and ends by itself once the count has moved on. For the setup, InitializeLightBulbs
 * has to come before UpdateAll, which spreads the bulbs that are in the list.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>A string of bulbs. Each touch takes it to its next mode: steady, a pulse of changing colours, off. The newest sequence wins.</summary>
internal sealed class ChristmasLights : Component, IPointerDownHandler
{
    private const float Flicker = 0.1f;
    /// <summary>
    /// 74 pulses a minute, so about 0.81 seconds each.
    /// </summary>
    private const float SecondsOfPulse = 60 / 74f;
    private const float BesideWire = 0.05f;

    public List<BezierNode> bezierNodes = [];
    [Required] public LineRenderer? lineRenderer;
    [Required] public ChristmasBulb? christmasBulbPrefab;
    public int maxLightBulbs = 20;
    public List<Color> bulbColors = [];
    public float bulbSpacing = 0.2f;
    [Required] public Transform? bulbsGroup;

    /// <summary>Along the string; those that found no place are hidden.</summary>
    public List<ChristmasBulb> christmasBulbs = [];
    public ChristmasLightsAndIntEvent OnModeChange = new();

    private bool isOn;
    private int effectCoroutineID;

    /// <summary>0 off, 1 steady, 2 pulsing.</summary>
    public int Mode { get; private set; }

    public void OnPointerDown(PointerData data)
    {
        switch (Mode)
        {
            case 0:
                TurnOn();
                break;
            case 1:
                StartRoutine(RandomPulse());
                break;
            default:
                TurnOff();
                break;
        }
    }

    public void TurnOn() => StartRoutine(TurnOnSequence());

    public void TurnOff()
    {
        BeginMode(0);
        // The next TurnOnSequence sees from this that the string is dark, and leaves out its first
        // dark step.
        isOn = false;
        Switch(false);
    }

    /// <summary>As many neighbours as there are colours have all of them, each time in another order.</summary>
    public void GenerateNewColors()
    {
        for (int i = 0; i < christmasBulbs.Count; i++)
        {
            // With 5 colours the bulbs 0 to 4 share one order, and at bulb 5 the list is shuffled
            // again in place. Needs at least one colour as soon as there is a bulb, since a
            // remainder by zero throws.
            int number = i % bulbColors.Count;
            if (number == 0)
            {
                Utils.Shuffle(bulbColors);
            }

            christmasBulbs[i].SetColor(bulbColors[number]);
        }
    }

    /// <summary>For who authors the place: makes the bulbs and hangs them up.</summary>
    public void InitializeLightBulbs()
    {
        christmasBulbs = [.. Enumerable.Range(0, maxLightBulbs).Select(_ =>
        {
            ChristmasBulb bulb = christmasBulbPrefab!.Spawn(bulbsGroup);
            bulb.SceneObject.SetActive(false);
            return bulb;
        })];
        GenerateNewColors();
    }

    /// <summary>Lays wire and bulbs along the nodes, as they are now.</summary>
    public void UpdateAll()
    {
        var way = new BezierSpline([.. bezierNodes]);
        lineRenderer!.SetPoints(way.Points);
        christmasBulbs.ForEach(static bulb => bulb.SceneObject.SetActive(false));
        // Spreads the bulbs over the whole wire, but no closer than bulbSpacing. With 11 bulbs and
        // 0.5, a wire of 8 gets one every 0.73; a wire of 4 has room for 8 of them, at 0 to 3.5,
        // and 3 stay hidden.
        float spacing = MathF.Max(bulbSpacing, way.length / christmasBulbs.Count);
        for (int i = 0; i < christmasBulbs.Count && i * spacing < way.length; i++)
        {
            Ray ray = way.GetRay(i * spacing);
            christmasBulbs[i].SceneObject.SetActive(true);
            christmasBulbs[i].Transform.Position = ray.Origin + Vector3.Transform(Vector3.UnitX, Rotations.Look(ray.Direction)) * BesideWire;
        }
    }

    /// <summary>Takes down all bulbs of the place, also those of other strings.</summary>
    public void DeleteAllBulbs()
    {
        List<ChristmasBulb> all = SceneObject.Scene!.FindAll<ChristmasBulb>(includeInactive: true);
        Log.Info($"{all.Count}");
        all.ForEach(static bulb => bulb.SceneObject.Destroy());
        christmasBulbs.Clear();
    }

    protected override void OnStart() => TurnOn();

    private int BeginMode(int mode)
    {
        Mode = mode;
        OnModeChange.Raise((this, mode));
        return ++effectCoroutineID;
    }

    private void Switch(bool b)
    {
        foreach (ChristmasBulb bulb in christmasBulbs)
        {
            // A hidden bulb found no place on the wire, so it is left out.
            if (bulb.SceneObject.ActiveSelf)
            {
                bulb.SetSwitchedOnState(b);
            }
        }
    }

    private IEnumerator TurnOnSequence()
    {
        int number = BeginMode(1);
        if (isOn)
        {
            Switch(false);
            yield return Wait.Seconds(Flicker);
        }

        // If a newer mode began during the wait, isOn stays as that one left it; else a TurnOff in
        // between would be undone here.
        isOn = number == effectCoroutineID || isOn;
        for (int i = 0; i < 3 && number == effectCoroutineID; i++)
        {
            // On, off, on: the last step leaves the string lit.
            Switch(i != 1);
            yield return Wait.Seconds(Flicker);
        }
    }

    private IEnumerator RandomPulse()
    {
        int number = BeginMode(2);
        Switch(false);
        yield return Wait.Seconds(Flicker);
        while (isOn && number == effectCoroutineID)
        {
            // Colours first, as SetColor shows an unlit bulb in the lighter shade; the switching
            // after it gives the final one.
            GenerateNewColors();
            foreach (ChristmasBulb bulb in christmasBulbs)
            {
                if (bulb.SceneObject.ActiveSelf)
                {
                    bulb.SetSwitchedOnState(Rng.Range(0, 2) == 0);
                }
            }

            yield return Wait.Seconds(SecondsOfPulse);
        }
    }

    public sealed class ChristmasLightsAndIntEvent : PrivateEvents.Slot<ChristmasLightsAndIntEvent, (ChristmasLights Lights, int Mode)>;
}
