using Bravonauts.Stalls;

namespace Bravonauts.Places.Park;

/// <summary>Pizza at the left, balloons at the right. At both, one lies on the counter for whoever comes first.</summary>
internal static class ParkStalls
{
    private const int Places = 6;

    public static readonly Vector3 Pizza = new(ParkSet.PizzaStall - 2.4f, 0, 3);
    public static readonly Vector3 Balloons = new(ParkSet.BalloonStall - 2.4f, 0, 3);

    public static void AddTo(Scene scene)
    {
        MarketStall.AddTo(scene, Pizza, ParkLook.PizzaColors, People.Baker, Places, MarketStall.Ware(Food.Pizza, Traits.Food, Traits.Pizza));
        MarketStall.AddTo(scene, Balloons, ParkLook.Colors, People.Gardener, Places, [.. ParkLook.Colors.Cars.Select(color => MarketStall.Ware(BalloonCart.Balloon(color), Traits.Balloon))]);
    }
}
