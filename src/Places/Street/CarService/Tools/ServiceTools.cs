using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The things with which cars are washed and charged, each where it belongs, and what a car needs to get dirty.</summary>
internal static class ServiceTools
{
    /// <summary>In its bucket.</summary>
    public static Brush AddBrush(Scene scene, Vector3 place) => AddTool<Brush>(scene, place, Bright.Honey);

    public static WaterHose AddHose(Scene scene, Vector3 place) => AddTool<WaterHose>(scene, place, Bright.Blue);

    public static ChargerGun AddCharger(Scene scene, Vector3 place)
    {
        ChargerGun gun = AddTool<ChargerGun>(scene, place, Bright.Sun);
        gun.hoseLine = gun.SceneObject.Add<HoseLine>();
        gun.chargerStandDecalAnimator = gun.SceneObject.Add<Animator>(it => it.controller = new AnimatorController { Name = "Display" }.Bools("isCharging").Floats("chargeLevel"));
        return gun;
    }

    /// <summary>For a car's template: dirt and suds that lie on its shell.</summary>
    /// <param name="body">The part that the shell belongs to.</param>
    public static void AddSurfaces(Car car, SceneObject body, Mesh shell)
    {
        car.dirtSurface = new SceneObject("Dirt", body.Transform).Add<DirtSurface>(it => it.mesh = shell);
        car.sudsySurface = new SceneObject("Suds", body.Transform).Add<SudsySurface>(it => (it.mesh, it.car) = (shell, car));
    }

    /// <summary>Hidden at first.</summary>
    public static ChargingProgressPanel AddPanel(SceneObject car, Vector3 place)
    {
        var panel = new SceneObject("Charging panel", car.Transform, place);
        panel.SetActive(false);
        return panel.Add<ChargingProgressPanel>();
    }

    private static T AddTool<T>(Scene scene, Vector3 place, Color color) where T : ServiceTool, new()
    {
        var stand = new SceneObject($"Stand of {typeof(T).Name}", null, place + new Vector3(0, 0.8f, 0));
        SnapPeg rest = stand.Add<SnapPeg>();
        scene.Add(stand);
        var model = new Model(typeof(T).Name, make => make.Can(0.15f, 0.5f, default, color));
        DragAndConnectAgent agent = CommandedThing.AddTo(scene, model, place, rest);
        agent.AttachedPeg = rest;
        return agent.SceneObject.Add<T>(it => it.restPeg = rest);
    }
}
