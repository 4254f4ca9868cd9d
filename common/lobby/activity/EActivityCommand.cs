/// <summary>The second byte of a payload on the activity service.</summary>
public enum EActivityCommand : byte
{
    LoginSuccess = 3,
    ActivityStatus = 145,
    TestChangeActivity = 146,
    ActivityData = 147,
    EventEnd = 149,
    LifePacket = 251,
}
