using Velmora.Protocol;

namespace Velmora.Server;

/// <summary>Keeps an item from being sold, given away or used up.</summary>
sealed class LockItem : Handler<ULockItem>
{
    protected override Reply Handle(ULockItem request, Call call)
    {
        var item = call.Own<Bag>().Find(request.ItemUid);
        item.protect_status = request.LockType;
        return new Payload().Text("item", item);
    }
}
