using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Who wears which of the player's things. Members of the order wear them, too.</summary>
static class Wardrobe
{
    /// <summary>Puts what a class begins with into the bag and onto the knight.</summary>
    public static EquipmentData BeginnersThings(Call call, Entity_Job.Param job, string userId)
    {
        int[] things = [job.equipment_1, job.equipment_2, job.equipment_3, job.equipment_4, job.equipment_5, job.equipment_6, job.equipment_7, job.equipment_8, job.equipment_9];
        var worn = new EquipmentData();
        worn.Save([.. things.Select(id => id > 0 ? Wear(id) : "")]);
        return worn;

        string Wear(int itemId)
        {
            var item = call.Give(itemId, 1)[0];
            item.info!.user_id = userId;
            return item.uid;
        }
    }
}
