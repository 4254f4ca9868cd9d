namespace Communication;

/// <summary>Groups of players on a service: the server names their members, and the client greets each one directly.</summary>
public sealed partial class CConnectManager
{
    private const int MemberRecordSize = 16;

    public void recvTcp_底層命令(JoinedService service, ByteArray command)
    {
        var kind = (ELowLevelCommand)command.readUnsignedByte();
        PrintLog("收到底層命令" + (int)kind);
        switch (kind)
        {
            case ELowLevelCommand.GroupList:
                ReceiveGroup(service, command);
                break;
            case ELowLevelCommand.FarPlayerUpdate:
                service.Groups.Find(ByteArray.readUInt(command, 4))?.Update(command);
                break;
            case ELowLevelCommand.FarPlayerLeave:
                service.Groups.Find(ByteArray.readUInt(command, 4))?.Remove(ByteArray.readUInt(command, 4));
                break;
            case ELowLevelCommand.GroupRemove:
                service.Groups.Remove(ByteArray.readUInt(command, 4));
                break;
        }
    }

    /// <summary>On the main connection when no socket is given.</summary>
    public void TCP_Send(ByteArray? body, CSocket? socket = null)
    {
        if (body != null)
            (socket ?? m_tcpSocket).send(body);
    }

    /// <summary>The step of the network thread that connects to the members and greets them.</summary>
    public void connectFarPlayer()
    {
        lock (L_ServiceingList)
            foreach (var service in serviceList.Values)
                service.Groups.ForEachMember(ConnectMember);
    }

    /// <summary>Count, then member records, then the group's number and name at the place that the count gives.</summary>
    private void ReceiveGroup(JoinedService service, ByteArray command)
    {
        command.position = 2;
        var numberAt = MemberRecordSize * command.readInt(2);
        if (numberAt == 0 || numberAt + 4 > command.Count)
        {
            PrintLog("封包長度不足! " + ELowLevelCommand.GroupList);
            return;
        }
        command.position = numberAt;
        var number = ByteArray.readUInt(command, 4);
        command.position = numberAt + 8;
        var group = service.Groups.Find(number) ?? new CGroup(number, command.readString());
        for (var record = 4; record + MemberRecordSize <= numberAt; record += MemberRecordSize)
            group.Update(new ByteArray(command, record, MemberRecordSize));
        service.Groups.Add(group);
    }

    private void ConnectMember(CFarPlayer member)
    {
        if (member.Tcp is { } socket)
        {
            if (member.Tcp已進多緒 || !socket.isConnected())
                return;
            TCP_Send(new ByteArray((byte)EFrameCommand.FarPlayerConnect), socket);
            member.Tcp已進多緒 = true;
        }
        else if (m_tcpSocket.getIPEndPoint() is { } main && $"{main.Address}:{main.Port}" == member.分流IP._sKey)
        {
            member.Tcp = m_tcpSocket;
            member.Tcp不準釋放 = true;
        }
        else
        {
            member.Tcp = new CSocket(PrintLog, clock);
            member.Tcp.connect(member.分流IP);
        }
    }
}
