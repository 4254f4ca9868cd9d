namespace CollectionBook;

/// <summary>What the album's window asks of the server.</summary>
public interface IPackageParse
{
    void OnClickBook(int book);

    void OnClickCollectBookReward(int book);

    void OnClickCollectAllBookReward();

    void OnTurtorialGetPackage();

    /// <summary>The window is gone.</summary>
    void OnDestory();
}
