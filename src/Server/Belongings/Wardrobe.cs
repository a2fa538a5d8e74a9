using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Who wears which of the player's things. Members of the order wear them, too.</summary>
static class Wardrobe
{
    /// <summary>Puts what a class begins with into the bag and onto the knight.</summary>
    public static EquipmentData BeginnersThings(Call call, Entity_Job.Param job, string userId)
    {
        int[] things = [job.equipment_1, job.equipment_2, job.equipment_3, job.equipment_4, job.equipment_5, job.equipment_6, job.equipment_7,
            job.equipment_8, job.equipment_9];
        var worn = new EquipmentData();
        worn.Save([.. things.Select(id => call.Tables.Item.dicParam?.GetValueOrDefault(id) is { } row ? Wear(row) : "")]);
        return worn;

        string Wear(Entity_Item.Param row)
        {
            var item = call.Own<Bag>().Add(row, 1, call.Now)[0];
            item.info!.user_id = userId;
            return item.uid;
        }
    }

    /// <summary>Dresses a knight anew in all nine places. Whoever wore a piece until now has to do without.</summary>
    public static void Dress(Call call, Person knight, EquipmentData wanted)
    {
        var uids = wanted.GetList().ConvertAll(uid => uid ?? "");
        var items = uids.ConvertAll(uid => uid.Length == 0 ? null : call.Own<Bag>().Find(uid));
        if (uids.Where(uid => uid.Length > 0).Distinct().Count() != items.Count(item => item != null))
            throw new RefusedException(EReturnCode.UPDATE_EQUIPMENT_ERROR);
        for (var place = 0; place < items.Count; place++)
            if (items[place] is { } item && !Fits(call, knight, item, place))
                throw new RefusedException(EReturnCode.EQUIPMENT_FLAG_ERROR);

        foreach (var uid in knight.Equipment.GetList())
            if (!string.IsNullOrEmpty(uid))
                TakeOff(call, call.Own<Bag>().Find(uid));
        foreach (var item in items.OfType<ItemData>())
        {
            TakeOff(call, item);
            item.info!.user_id = knight.UserId;
        }
        knight.Equipment.Save([.. uids]);
    }

    /// <summary>Frees a piece from whoever wears it.</summary>
    public static void TakeOff(Call call, ItemData item)
    {
        if (item.info is not { user_id.Length: > 0 } info)
            return;

        if (Person.Find(call, info.user_id) is { } wearer)
            wearer.Equipment.Save([.. wearer.Equipment.GetList().Select(uid => uid == item.uid ? "" : uid)]);
        info.user_id = "";
    }

    static bool Fits(Call call, Person knight, ItemData item, int place)
    {
        var row = call.Tables.Item.Get(item.item_id);
        return item.info != null && row != null && VelmoraTableUtility.FitsSlot(row, place) && VelmoraTableUtility.CanWear(row, knight.Gender, knight.Job)
            && (place != 6 || Vip.Of(call).HasAccessory) && (place != 8 || Vip.Of(call).HasTrophy);
    }
}
