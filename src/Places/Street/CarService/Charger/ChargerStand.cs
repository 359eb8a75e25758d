/*
 * Puts the charger together from a stand, a gun, a cable between them and a battery display. AddTo
 * makes the stand first because the others are attached to it, and then gives the gun its cable
 * and display, which ChargerGun needs as soon as it is plugged in.
 */
namespace Bravonauts.Places.Street;

/// <summary>The charger in its stand, which shows how full the car is.</summary>
internal static class ChargerStand
{
    /// <summary>
    /// How far the prongs reach forward from the gun's axis. The model and AddTool share it, so the
    /// tool's tip stays where the prongs end.
    /// </summary>
    private const float Barrel = 0.46f;

    private static readonly Model Stand = ToolStand.Make("Charger stand", StreetLook.Forest, Bright.Sun, static _ => { });

    private static readonly Model Gun = new("Charger gun", make =>
    {
        make.Rod(new Vector3(0, 0.06f, 0.02f), new Vector3(0, ToolStand.BarrelHeight, 0), 0.085f, Bright.Ink);
        // Starts 0.12 below the barrel's height and is 0.24 high, so the barrel runs through its
        // middle.
        make.Block(new Vector3(0.24f, 0.24f, 0.42f), new Vector3(0, ToolStand.BarrelHeight - 0.12f, -0.06f), Bright.Sun, round: 0.08f);
        make.Can(0.13f, 0.1f, new Vector3(0, ToolStand.BarrelHeight, -0.26f), Bright.Ink, new Vector3(-90, 0, 0), 0.03f);
        foreach (float side in (float[])[-1, 1])
        {
            // Begins inside the collar, which ends at z -0.36, so 0.1 of each prong shows.
            make.Rod(new Vector3(side * 0.055f, ToolStand.BarrelHeight, -0.3f),
                new Vector3(side * 0.055f, ToolStand.BarrelHeight, -Barrel), 0.028f, Bright.Silver);
        }
    });

    public static ChargerGun AddTo(Scene scene, Vector3 place)
    {
        SceneObject stand = Stand.AddTo(scene, place);
        ChargerGun gun = ToolStand.AddTool<ChargerGun>(scene, stand, Gun, Barrel);
        gun.hoseLine = ToolStand.AddHose(scene, stand, gun.SceneObject, Bright.Ink, 0.1f);
        // The dark cable takes on this colour where a gulp passes, and only while it flows.
        gun.hoseLine.flowColor = Bright.Spark;
        gun.chargerStandDecalAnimator = ChargeDisplay.AddTo(stand, new Vector3(0, 0.78f, -0.27f), 0.85f);
        return gun;
    }
}
