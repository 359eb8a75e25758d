namespace Bravonauts.Places.AtHome;

/// <summary>Bean bags to rest on, and something to eat and drink between two songs.</summary>
internal static class BandRoomComforts
{
    public static void AddTo(BandRoom room)
    {
        foreach (SceneObject beanBag in room.Set.BeanBags)
        {
            beanBag.AddSeat(Traits.Sitting, sound: "sfx_bean_bag");
        }

        room.Set.SnackTable.Serve(Thing.Make(Food.Pizza, Traits.Food, Traits.Pizza),
            Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull),
            Thing.Make(Food.Cookie, Traits.Food));
    }
}
