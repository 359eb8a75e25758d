using Bravonauts.Content.Cast;
using Bravonauts.Content.Props;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Bean bags to rest on, and something to eat and drink between two songs.</summary>
internal static class BandRoomComforts
{
    public static void AddTo(BandRoom room)
    {
        foreach (SceneObject beanBag in room.Set.BeanBags)
        {
            PlaySetHandling.InviteBored(room.Services, HomeThings.AddSeat(beanBag, Traits.Sitting, sound: "sfx_bean_bag"));
        }

        HomeThings.Serve(
            room.Set.SnackTable,
            Thing.Make(Food.Pizza, Traits.Food, Traits.Pizza),
            Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull),
            Thing.Make(Food.Cookie, Traits.Food));
    }
}
